/*
 * Registers subjects that stand on the real battle map: its viewpoints and landmarks, a scene
 * around a tower, a row of surface marks and two fights; MatchScenes adds its own in between.
 * Registering only stores a callback, and land and models reach a stage when the subject is shown.
 * The callbacks share one Landscape, while structures belong to a stage and are placed anew on
 * each.
 */
using Tidehold.Client.World.Land;
using Tidehold.Engine.Effects;
using Tidehold.Engine.Ground;
using Tidehold.Engine.Views;
using Tidehold.Game.Simulation.Maps;

namespace Tidehold.Dev.Gallery;

/// <summary>The map from its viewpoints, and team fights on it.</summary>
static class MapSubjects
{
    public static void AddTo(Gallery gallery, BattleMap map, EffectCatalogue effects)
    {
        var land = new Landscape(map);
        foreach (var viewpoint in map.Viewpoints) AddPlace(viewpoint.Name, viewpoint.At);
        // As a player sees them who stands a little farther in.
        var middle = map.Centre.AtHeight(0);
        // The camera aims 9 units from the landmark towards the map's centre; normalizing keeps
        // that step the same however far out the landmark lies.
        foreach (var landmark in map.Blue.Landmarks) AddPlace(landmark.Name, landmark.At + Vector3.Normalize(middle - landmark.At) * 9);

        void AddPlace(string name, Vector3 place) => gallery.Add(name, "map", stage =>
        {
            stage.ShowLand(land);
            ShowStructures(stage, map);
            stage.LookAt(place);
        });

        MatchScenes.AddTo(gallery, map, land);
        gallery.Add("behind things", "match", stage =>
        {
            stage.ShowLand(land);
            var place = map.Blue.Lane(LaneType.Bottom).Towers.Single(tower => tower.Tier == 1).At;
            stage.Show("tower", place);
            // The camera stands on the negative Z side of the place, so 2.6 towards positive Z
            // puts this model behind the tower, while the next one stands beside it.
            stage.Show("Yano", place + new Vector3(0.5f, 0, 2.6f), "run", 90, ViewSide.Enemy);
            stage.Show("Tazia", place + new Vector3(3, 0, 0), yaw: 90);
            stage.LookAt(place, 18);
        });
        gallery.Add("traits", "match", stage =>
        {
            stage.ShowLand(land);
            ShowTraits(stage, map.Blue.Lane(LaneType.Bottom).Towers[0].At + new Vector3(9, 0, -3));
        });

        // This lookup runs while registering, so a lane without exactly one tower of tier 1 throws
        // already then, not when a fight is shown.
        var tower = map.Blue.Lane(LaneType.Bottom).Towers.Single(tower => tower.Tier == 1).At;
        foreach (var isCrowded in (ReadOnlySpan<bool>)[false, true])
            gallery.Add(isCrowded ? "crowded fight" : "fight", "together", stage =>
            {
                stage.ShowLand(land);
                // The offset is taken off first, so that the place handed over plus Fight.Tower is
                // the position of the map's tower.
                Fight.Show(stage, effects, tower - Fight.Tower, isCrowded);
            });
    }

    public static void ShowStructures(GalleryStage stage, BattleMap map)
    {
        foreach (var (half, side) in (ReadOnlySpan<(MapHalf, ViewSide)>)[(map.Blue, ViewSide.Own), (map.Red, ViewSide.Enemy)])
        {
            foreach (var tower in half.Lanes.SelectMany(lane => lane.Towers)) stage.Show("tower", tower.At, side: side);
            foreach (var lane in half.Lanes) stage.Show("heal-stone", lane.HealStone, side: side);
            stage.Show("nexus", half.Base.Nexus.At, side: side);
            stage.Show("fountain", half.Base.Fountain.At, side: side);
            stage.Show("fountain-guardian", half.Base.Guardian.At, yaw: half.Base.Guardian.Yaw, side: side);
            stage.Show("wind-shield", half.Base.WindShield.At, yaw: half.Base.WindShield.Yaw, side: side);
        }
    }

    /// <summary>What game code can say of a model's surface, side by side.</summary>
    static void ShowTraits(GalleryStage stage, Vector3 place)
    {
        string[] traits = ["", ModelMarks.InBush, ModelMarks.Invisible, ModelMarks.Target, ModelMarks.Frozen, ModelMarks.Purified, ModelMarks.Immortal, ModelMarks.Glowing];
        for (var i = 0; i < traits.Length; i++)
        {
            // Four to a row, 3 apart and centred on the place in X, with the second row 3.5 nearer
            // the camera: index 5 gives X -1.5 and Z -1.5.
            var at = place + new Vector3(i % 4 * 3 - 4.5f, 0, i / 4 * -3.5f + 2);
            var view = stage.Show(i % 2 == 0 ? "Tazia" : "Zezi", at, side: i == 3 ? ViewSide.Enemy : ViewSide.Own);
            // The first model gets no mark at all, as a plain one to compare the others with.
            if (i == 0) continue;
            view.Mark(traits[i], isOn: true);
            view.Mark(ModelMarks.Ally, isOn: true);
        }
        stage.LookAt(place, 20);
    }
}
