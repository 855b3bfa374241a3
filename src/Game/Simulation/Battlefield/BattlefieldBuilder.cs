/*
 * Lays the ground, then creates the object that carries the Battlefield; its sides, camps and
 * nests are put into the scene while that object is being made. After that a client gets its pool
 * and sight view, and any other peer gets the trigger areas. Most spawners are made in two steps:
 * they are placed first and get their spawn settings afterwards, because a setting names the scene
 * object to spawn at, and that is the spawner itself. Whatever has a spot on the map goes through
 * the two Place helpers, which end in Scene.Create.
 */
using Tidehold.Engine.Ground;
using Tidehold.Engine.Views;
using Tidehold.Game.Simulation.Maps;

namespace Tidehold.Game.Simulation;

/// <summary>Builds the match's scene from the map. One serves all matches of a process.</summary>
public sealed class BattlefieldBuilder(BattleMap map, MapGround ground, BattlefieldTemplates templates, WaveKind waves)
{
    public BattlefieldTemplates Templates { get; } = templates;

    /// <summary>
    /// Needs a running peer with a network manager, since TideholdNetworkManager.instance throws
    /// without one.
    /// </summary>
    public void Build(Scene scene)
    {
        ground.Lay(scene);
        // The camps end up in a fixed order: Blue's, Red's, the neutral ones, then Blue's nest and
        // Red's nest.
        scene.Create("Battlefield", made => made.Add(new Battlefield(
            BuildSide(scene, Fraction.Blue),
            BuildSide(scene, Fraction.Red),
            [.. map.Blue.Camps.Select(camp => BuildCamp(scene, camp, Fraction.Blue)),
                .. map.Red.Camps.Select(camp => BuildCamp(scene, camp, Fraction.Red)),
                .. map.Once.Camps.Select(camp => BuildCamp(scene, camp, Fraction.Neutral)),
                BuildNest(scene, Fraction.Blue), BuildNest(scene, Fraction.Red)])));
        if (TideholdNetworkManager.instance.isClient) BuildForPlayer(scene);
        else BuildAreas(scene);
    }

    /// <summary>The triggers of bushes, water and fences exist on the server only.</summary>
    void BuildAreas(Scene scene)
    {
        foreach (var half in (MapHalf[])[map.Blue, map.Red])
        {
            BuildBushes(scene, half.Bushes);
            BuildWater(scene, half.Water);
            foreach (var fence in half.MinionFences) BuildFence(scene, fence);
        }
        BuildBushes(scene, map.Once.Bushes);
    }

    void BuildForPlayer(Scene scene)
    {
        VisionThread.instance?.AddGame("");
        // The pool is sized by WavesOf for three lanes: a wave with 3 units of one kind gives 9
        // pooled objects of that kind for each side.
        scene.Create("Waves", made => made.Add(new ObjectPooler { pooledGameObj = [.. Templates.WavesOf(waves)] }));
        scene.Create("Sight", static made => made.Add(new SightView { Reach = ConstantParameter.VisionDetect }));
    }

    /// <summary>
    /// Works for Blue and Red only, as the unit templates exist for no other side and the lookup
    /// throws. The fountain is placed with its component at once, while Nexus, guardian and wind
    /// shield get just an empty place here and a template to spawn there later.
    /// </summary>
    BattlefieldSide BuildSide(Scene scene, Fraction side)
    {
        var half = map.Of(side);
        var home = half.Base;
        return new BattlefieldSide
        {
            Fraction = side,
            MinionSpawners = [.. half.Lanes.Select(lane => BuildMinionSpawner(scene, lane, side))],
            TowerManagers = [.. half.Lanes.Select(lane => BuildTowerManager(scene, lane, side))],
            Fountain = Place(scene, $"{side} fountain", home.Fountain.At, 0,
                new Fountain { fraction = side, fountainRadius = home.Fountain.Radius }, made => FractionStructureManager.Dress(made, "fountain", side)),
            HeroSpawns = [.. home.HeroSpawns.Select((spot, i) => Place(scene, $"{side} hero {i + 1}", spot.At, spot.Yaw))],
            NexusPlace = Place(scene, $"{side} Nexus", home.Nexus.At, home.Nexus.Yaw),
            GuardianPlace = Place(scene, $"{side} guardian", home.Guardian.At, home.Guardian.Yaw),
            WindShieldPlace = Place(scene, $"{side} wind shield", home.WindShield.At, home.WindShield.Yaw),
            Nexus = Templates["Nexus", side],
            Guardian = Templates["FountainGuardian", side],
            WindShield = Templates.WindShieldOf(side),
        };
    }

    LaneMinionSpawner BuildMinionSpawner(Scene scene, MapLane lane, Fraction side)
    {
        // The spread makes new collections, so a spawner doesn't share its waypoints or active
        // flags with the map, the wave or another spawner.
        var spawner = Place(scene, $"{side} {lane.Lane} minions", lane.MinionSpawn.At, lane.MinionSpawn.Yaw, new LaneMinionSpawner
        {
            waypoint = [.. lane.Waypoints],
            spawnCooldown = waves.SpawnCooldown,
            activeSetting = [.. waves.ActiveSetting],
            currentLevelOfEntity = waves.CurrentLevelOfEntity,
        });
        // One setting for each entry in Units, in their order and with repeats: a kind listed
        // three times is spawned by three settings with the same template.
        spawner.spawnEntitySettings = [.. waves.Units.Select(kind => new SpawnEntitySetting(Templates[kind, side], spawner.Object, waves.Delay))];
        return spawner;
    }

    LaneTowerManager BuildTowerManager(Scene scene, MapLane lane, Fraction side)
    {
        // The heal stones come first because the tower manager below takes their spawner. The cast
        // cuts the pause to whole seconds, so 90.5 becomes 90, while the first delay keeps its
        // fraction.
        var stones = Place(scene, $"{side} {lane.Lane} heal stones", lane.HealStone, 0, new HealStoneSpawner
        {
            preInitTimeInSecond = map.HealStoneRhythm.First,
            spawnCooldown = (int)map.HealStoneRhythm.Again,
            activeSetting = [true],
        });
        stones.spawnEntitySettings = [new SpawnEntitySetting(Templates.HealStone, stones.Object, 0)];
        // The manager stands at the lane's first tower, so a lane without towers throws here. Each
        // tower gets its own place, and activeSetting has one entry for each spawn setting, in the
        // same order.
        return Place(scene, $"{side} {lane.Lane} towers", lane.Towers[0].At, lane.MinionSpawn.Yaw, new LaneTowerManager
        {
            fraction = side,
            laneType = lane.Lane,
            healStoneSpawner = stones,
            activeSetting = [.. lane.Towers.Select(_ => true)],
            spawnEntitySettings = [.. lane.Towers.Select(tower => new SpawnEntitySetting(
                Templates[BattlefieldTemplates.TowerOf(tower.Tier), side], Place(scene, $"{side} {lane.Lane} tower {tower.Tier}", tower.At, 0), 0))],
        });
    }

    /// <summary>
    /// CampRhythm needs an entry for each kind that is built, Bird included, since nests come
    /// through here too. The side goes into jungleFraction only; the template is the same for all
    /// sides.
    /// </summary>
    JungleCampSpawner BuildCamp(Scene scene, MapCamp camp, Fraction side)
    {
        var spawner = Place(scene, $"{side} {camp.Kind} camp", camp.At, camp.Yaw, new JungleCampSpawner
        {
            jungleType = camp.Kind,
            jungleFraction = side,
            preInitTimeInSecond = map.CampRhythm[camp.Kind].First,
            spawnCooldown = (int)map.CampRhythm[camp.Kind].Again,
            activeSetting = [true],
        });
        spawner.spawnEntitySettings = [new SpawnEntitySetting(Templates.Jungle[camp.Kind], spawner.Object, 0)];
        return spawner;
    }

    JungleCampSpawner BuildNest(Scene scene, Fraction side)
    {
        var nest = map.Of(side).BirdNest;
        // A nest is a camp of kind Bird with two patrol points added, so it takes its timing and
        // template from the same tables as the other camps.
        var spawner = BuildCamp(scene, new MapCamp(JungleCampSpawner.JungleType.Bird, nest.At, Yaw: 0), side);
        (spawner.pointA, spawner.pointB) = (nest.PatrolFrom, nest.PatrolTo);
        return spawner;
    }

    static void BuildBushes(Scene scene, MapBush[] bushes)
    {
        // All bushes are built before any is linked, because a bush may name one that comes later
        // in the array. Ids must be unique within one call, or ToDictionary throws.
        var built = bushes.ToDictionary(bush => bush.Id, bush =>
            Area(scene, bush.Name, Shape.Box(bush.Width, bush.Length), new Bush(), bush.At, bush.Yaw));
        // Sets the link only on the bush that names another: if 1 names 2, then 2 must name 1 as
        // well to be linked back. The named bush has to be in the same array, so halves can't span
        // two calls.
        foreach (var bush in bushes)
            if (bush.Connected != null) built[bush.Id].connectedBush = built[bush.Connected];
    }

    /// <summary>
    /// Placed at the origin without a turn, so the outline is taken in scene coordinates.
    /// </summary>
    static void BuildWater(Scene scene, MapWater water) =>
        Area(scene, "Water", Shape.Area(water.Outline, water.Dry), new WaterWalkingVfx());

    static void BuildFence(Scene scene, MapBox fence) =>
        Area(scene, fence.Name, Shape.Box(fence.Width, fence.Length), new ReturnLaneMinionToWaypoint(), fence.At, fence.Yaw);

    /// <summary>
    /// Adds the collider before the component, so that it is there when the component looks for it,
    /// as Bush does in OnStart.
    /// </summary>
    static T Area<T>(Scene scene, string name, Shape shape, T component, Vector3 at = default, float yaw = 0) where T : Component
    {
        Place(scene, name, at, yaw, component, made => made.Add(new Collider(shape, ColliderKind.Trigger)));
        return component;
    }

    /// <summary>
    /// Returns the very component that was passed in, now attached, so that callers can go on to
    /// use its Object and set what depends on it.
    /// </summary>
    static T Place<T>(Scene scene, string name, Vector3 at, float yaw, T component, Action<SceneObject>? build = null) where T : Component
    {
        Place(scene, name, at, yaw, made =>
        {
            build?.Invoke(made);
            made.Add(component);
        });
        return component;
    }

    static SceneObject Place(Scene scene, string name, Vector3 at, float yaw, Action<SceneObject>? build = null) => scene.Create(name, made =>
    {
        (made.Position, made.Rotation) = (at, Turn.Yaw(yaw));
        // Runs after position and rotation are set, so the build step sees the object where it
        // will stand.
        build?.Invoke(made);
    });
}
