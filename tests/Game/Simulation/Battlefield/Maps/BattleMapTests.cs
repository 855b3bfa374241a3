/*
 * Checks the shape of the real map: what can be reached, how long the ways are, and where lanes
 * run in relation to towers and camps. The map and its ground come from MapOnce and are shared by
 * the tests, which only read them. Walk measures single paths on a mesh, while WaveWalk sends an
 * agent down a lane as minions go.
 */
using Tidehold.Engine.Ground;
using Tidehold.Game.Simulation.Maps;

namespace Tidehold.Game.Tests.Simulation.Maps;

/// <summary>What must stay true of the battlefield, whoever changes it.</summary>
public sealed class BattleMapTests(MapOnce once) : IClassFixture<MapOnce>
{
    /// <summary>
    /// Turns path lengths into seconds: the 0.3 seconds allowed below are 1.65 units of way.
    /// </summary>
    const float WalkSpeed = 5.5f;

    readonly BattleMap map = once.Map;
    readonly MapGround ground = once.Ground;

    [Fact]
    public void A_unit_three_wide_gets_from_each_fountain_to_every_tower_camp_and_pit()
    {
        // A radius of 1.5 makes the unit three wide, so gaps too narrow for it are closed in this
        // mesh.
        var narrow = new MapGround(map, unitRadius: 1.5f).Mesh;
        MapHalf[] halves = [map.Blue, map.Red];
        var towers = halves.SelectMany(half => half.Lanes).SelectMany(lane => lane.Towers).Select(tower => tower.At);
        var open = halves.SelectMany(half => half.Camps).Concat(map.Once.Camps).Select(camp => camp.At)
            .Concat(map.Once.Pits.Select(pit => pit.At));

        foreach (var half in halves)
        {
            // A tower blocks its own place, so the path can only end beside it. Camps and pits are
            // open ground and must be reached exactly.
            Assert.All(towers, tower => Assert.InRange(Walk(narrow, half.Base.Fountain.At, tower).EndsBeside, 0, 4.2f));
            Assert.All(open, place => Assert.Equal(0, Walk(narrow, half.Base.Fountain.At, place).EndsBeside, 0.01f));
        }
    }

    [Fact]
    public void What_exists_once_is_equally_far_from_both_fountains()
    {
        var places = map.Once.Camps.Select(camp => camp.At).Concat(map.Once.Pits.Select(pit => pit.At));
        Assert.All(places, place =>
        {
            var blue = Walk(ground.Mesh, map.Blue.Base.Fountain.At, place).Length / WalkSpeed;
            var red = Walk(ground.Mesh, map.Red.Base.Fountain.At, place).Length / WalkSpeed;
            Assert.Equal(blue, red, 0.3f);
        });
    }

    [Fact]
    public void Every_way_is_as_long_there_as_back()
    {
        // The fixed seed gives the same places in each run, so a failure can be repeated.
        var (mesh, finder, path, random) = (ground.Mesh, new PathFinder(ground.Mesh), new List<Vector2>(), new Random(1));
        for (var i = 0; i < 50_000; i++)
        {
            var place = new Vector2(20 + 130 * random.NextSingle(), 20 + 130 * random.NextSingle());
            // The second place lies 4 units from the first, in a direction that turns by one
            // radian each round. Both are moved onto the mesh.
            var (from, to) = (mesh.Nearest(place), mesh.Nearest(place + GroundPlane.Direction(i) * 4));
            Assert.True(MathF.Abs(Length(from, to) - Length(to, from)) < 0.2f, $"{from} to {to}");
        }

        // Pairs each point with the one before it and adds up the distances. A way that isn't
        // found is infinite, and the check above fails even if both are, since infinity minus
        // infinity is not a number and no comparison with it holds.
        float Length(Foothold from, Foothold to) =>
            finder.Find(from, to, path) ? path.Zip(path.Prepend(from.Point), Vector2.Distance).Sum() : float.PositiveInfinity;
    }

    /// <summary>Beyond these bounds, icons stick to the minimap's edge.</summary>
    [Fact]
    public void Walkable_ground_lies_within_the_minimap() => Assert.All(ground.Rim, point =>
    {
        Assert.InRange(point.X, 15.2f, 155.1f);
        Assert.InRange(point.Y, 14.1f, 153.3f);
    });

    /// <summary>Cameras look from both sides: higher walls would hide heroes.</summary>
    [Fact]
    public void Walls_are_low() => Assert.All(map.Half.Walls, wall => Assert.InRange(wall.Height, 0, 3));

    [Theory]
    [InlineData(LaneType.Top)]
    [InlineData(LaneType.Middle)]
    [InlineData(LaneType.Bottom)]
    public void Waves_meet_midway_and_pass_by_towers_but_not_by_camps(LaneType lane)
    {
        var (blue, red) = (map.Blue.Lane(lane), map.Red.Lane(lane));
        var (blueWay, redWay) = (new WaveWalk(ground, blue), new WaveWalk(ground, red));

        var meeting = blueWay.Meets(redWay);
        var toBlue = blueWay.Length(meeting, blue.Towers[^1].At);
        var toRed = redWay.Length(meeting, red.Towers[^1].At);
        Assert.InRange(toBlue, 15, 40);
        // Neither side may have the longer way to its own last tower by more than 2 units.
        Assert.Equal(toBlue, toRed, 2f);

        // The checks below measure only the blue way. They speak for the red one too because the
        // two run close together.
        Assert.InRange(blueWay.WidestGap(redWay), 0, 4);
        Assert.All(blue.Towers.Concat(red.Towers), tower => Assert.InRange(blueWay.DistanceTo(tower.At), 0, 3.2f));
        // Monsters follow up to 9 units, the small dragon 12.
        Assert.All(map.Blue.Camps.Concat(map.Red.Camps), camp => Assert.True(blueWay.DistanceTo(camp.At) > 12, $"{camp}"));
        Assert.All(map.Once.Camps, camp => Assert.True(blueWay.DistanceTo(camp.At) > 16, $"{camp}"));
    }

    /// <summary>Minions drop a waypoint 10 units before it: nearer ones would cut corners.</summary>
    [Fact]
    public void Waypoints_are_far_apart_and_can_be_stood_on() => Assert.All(map.Half.Lanes, lane =>
    {
        Assert.All(lane.Waypoints.Zip(lane.Waypoints.Skip(1), Vector3.Distance), gap => Assert.True(gap > 15, $"{lane.Lane}: {gap}"));
        // The last waypoint is left out, as it is the enemy Nexus itself, which the next check
        // makes sure of.
        Assert.All(lane.Waypoints.SkipLast(1), waypoint => Assert.True(ground.Mesh.Contains(waypoint.OnGround()), $"{waypoint}"));
        Assert.Equal(map.Red.Base.Nexus.At, lane.Waypoints[^1]);
    });

    [Fact]
    public void Melee_units_reach_every_tower() => Assert.All(map.Half.Lanes.SelectMany(lane => lane.Towers), tower =>
        Assert.InRange(Vector2.Distance(ground.Mesh.Nearest(tower.At.OnGround()).Point, tower.At.OnGround()), 2, 2.45f));

    /// <summary>
    /// Gives the length of the way and how far its end lies from the goal, which is 0 if the goal
    /// can be stood on. Fails the test if there is no way.
    /// </summary>
    static (float Length, float EndsBeside) Walk(NavMesh mesh, Vector3 from, Vector3 to)
    {
        var path = new List<Vector2>();
        var start = mesh.Nearest(from.OnGround());
        Assert.True(new PathFinder(mesh).Find(start, mesh.Nearest(to.OnGround(), start.Point), path));
        return (path.Zip(path.Prepend(start.Point), Vector2.Distance).Sum(), Vector2.Distance(path[^1], to.OnGround()));
    }
}
