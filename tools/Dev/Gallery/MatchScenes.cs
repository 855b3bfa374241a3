/*
 * Registers still scenes of a match, most of them described by a table of actors. An actor's X and
 * Z are offsets from the scene's place, so a table can be moved as a whole by changing the place.
 * The local SetUp turns a table into a stage: land, structures, then each actor with its marks
 * and, if wanted, its bars, and at last the camera. Callers that want another view or more objects
 * add them after it.
 */
using Tidehold.Client.World.Land;
using Tidehold.Engine.Ground;
using Tidehold.Engine.Views;
using Tidehold.Game.Simulation.Maps;

namespace Tidehold.Dev.Gallery;

/// <summary>Moments of a match that every player knows, without their effects.</summary>
static class MatchScenes
{
    /// <summary>Who stands where, from the place that the camera looks at.</summary>
    readonly record struct Actor(string Model, float X, float Z, float Yaw, string Pose = "idle", ViewSide Side = ViewSide.Own, params string[] Marks);

    const ViewSide Enemy = ViewSide.Enemy;

    /// <summary>
    /// An arc on the camera's side of the nexus: the middle one, at Z -6.4, stands nearest to the
    /// camera and the outer ones farther back.
    /// </summary>
    static readonly Actor[] heroes =
    [
        new("Axolt", -7, -4.6f, 165), new("Zezi", -5, -5.4f, 170), new("Bullock", -2.2f, -6, 175), new("Derade", 0.6f, -6.4f, 185),
        new("Orca", 3, -6, 185), new("Tazia", 5.3f, -5.4f, 195), new("Yano", 7.6f, -4.4f, 200),
    ];

    /// <summary>
    /// The place lies 4.5 and 5 off the fountain, so negative offsets lead back to it: Axolt, at
    /// -4.6 and -3.4, ends up 0.1 and 1.6 away from it.
    /// </summary>
    static readonly Actor[] start =
    [
        new("Axolt", -4.6f, -3.4f, 40), new("Bullock", -2.4f, -6.2f, 60, "special"), new("Derade", -6.8f, -5.8f, 30),
        new("Orca", -1.8f, -2.6f, 45, "run"), new("Tazia", -5, -7.8f, 50),
    ];

    /// <summary>
    /// Own units have negative Z and yaws around 0, enemies positive Z and yaws around 180, so the
    /// two lines face each other across the place.
    /// </summary>
    static readonly Actor[] lane =
    [
        new("Orca", -2.6f, -3.4f, 20, "run"), new("Zezi", 2.6f, 4.8f, 200, "attack", Enemy),
        new("minion-melee", -0.9f, -0.6f, 10, "attack"), new("minion-melee", 0.9f, -0.9f, 350, "attack"), new("minion-melee", 2.4f, -1.1f, 340, "run"),
        new("minion-ranged", 0, -3.2f, 0, "attack"), new("minion-ranged", 1.7f, -3.6f, 0, "attack"), new("minion-cannon", 3.4f, -4.6f, 350, "attack"),
        new("minion-melee", -0.7f, 1.1f, 180, "attack", Enemy), new("minion-melee", 0.8f, 0.9f, 190, "attack", Enemy), new("minion-melee", 2.2f, 1, 170, "run", Enemy),
        new("minion-ranged", 0.2f, 3.4f, 180, "attack", Enemy), new("minion-ranged", -1.6f, 3.1f, 170, "attack", Enemy),
    ];

    /// <summary>
    /// The tower under siege isn't listed, since ShowStructures already puts it at offset 0, 0.
    /// </summary>
    static readonly Actor[] siege =
    [
        new("Bullock", -3.2f, -1.6f, 60, "skill1"), new("Derade", -7.2f, -2.2f, 75, "attack"), new("Yano", 4.6f, 2.6f, 240, "run", Enemy),
        new("minion-super", -2.4f, 0.8f, 85, "attack"), new("minion-melee", -2, -3, 60, "attack"), new("minion-melee", -3.7f, 2.4f, 90, "run"),
        new("minion-ranged", -5.3f, 0.4f, 85, "attack"), new("minion-cannon", -6.6f, 1.6f, 85, "attack"),
    ];

    static readonly Actor[] bush = [new("Yano", 0, 0, 100, Marks: [ModelMarks.InBush, ModelMarks.Invisible, ModelMarks.Ally]), new("Derade", 6.6f, -1.4f, 250, "run", Enemy), new("minion-melee", 8.8f, 0.4f, 260, "run", Enemy)];

    public static void AddTo(Gallery gallery, BattleMap map, Landscape land)
    {
        var home = map.Blue.Base;
        gallery.Add("heroes", "together", stage =>
        {
            SetUp(stage, home.Nexus.At, heroes, hasBars: false);
            // Must follow SetUp, which ends by looking at the place from the distance of a match.
            stage.LookAt(home.Nexus.At + new Vector3(0, 1.2f, -4.4f), 16.5f, 30);
        });
        Add("at the start", home.Fountain.At + new Vector3(4.5f, 0, 5), start);
        Add("in lane", new Vector3(24.5f, 0, 112), lane);
        // The place is worked out while registering, so Single throws then, not when the scene is
        // shown, unless exactly one tower fits.
        Add("at a tower", map.Red.Lane(LaneType.Top).Towers.Single(tower => tower.Tier == 1).At, siege);
        Add("in a bush", map.Blue.Bushes.Single(bush => bush.Id == "front-alley").At, bush);
        gallery.Add("edge of the fog", "match", stage =>
        {
            var ford = map.Viewpoints[0].At;
            // The actor's offset cancels the shift of the place, so Orca stands exactly at the
            // ford, where the eye is put too, while the camera looks 9 and 7 farther on.
            SetUp(stage, ford + new Vector3(9, 0, 7), [new("Orca", -9, -7, 60, "run")]);
            stage.Peer.Run(() => stage.Scene.Create("Sight", made => made.Add<SightView>()).Get<SightView>()!.Eyes.Add(ford.OnGround()));
        });

        void Add(string name, Vector3 place, Actor[] actors) => gallery.Add(name, "match", stage => SetUp(stage, place, actors));

        void SetUp(GalleryStage stage, Vector3 place, Actor[] actors, bool hasBars = true)
        {
            stage.ShowLand(land);
            MapSubjects.ShowStructures(stage, map);
            var units = new FightUnits(stage);
            for (var i = 0; i < actors.Length; i++)
            {
                var actor = actors[i];
                var view = stage.Show(actor.Model, place + new Vector3(actor.X, 0, actor.Z), actor.Pose, actor.Yaw, actor.Side);
                foreach (var mark in actor.Marks) view.Mark(mark, isOn: true);
                // The position in the table goes into the state as well, so reordering actors may
                // change what their bars show.
                var (health, mana, level, player) = Fight.StateOf(actor.Model, i);
                if (hasBars) units.Add(view, health, mana, level, player);
            }
            stage.LookAt(place);
        }
    }
}
