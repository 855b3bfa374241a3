/*
 * Adds a subject for each viewpoint of the map and two fights, one of them crowded, all on one
 * landscape that is built once and shared.
 */
using System.Numerics;
using Tidehold.Client.World.Land;
using Tidehold.Engine.Effects;
using Tidehold.Game.Simulation;
using Tidehold.Game.Simulation.Maps;

namespace Tidehold.Client.Gallery;

/// <summary>The map from its viewpoints, and team fights on it.</summary>
static class MapSubjects
{
    public static void AddTo(Gallery gallery, BattleMap map, EffectCatalogue effects)
    {
        var land = new Landscape(map);
        foreach (var viewpoint in map.Viewpoints)
            gallery.Add(viewpoint.Name, "map", stage =>
            {
                stage.ShowLand(land);
                stage.LookAt(viewpoint.At);
            });

        // Single throws unless the lane has exactly one tower of tier 1.
        var tower = map.Blue.Lane(LaneType.Bottom).Towers.Single(tower => tower.Tier == 1).At;
        foreach (var isCrowded in (ReadOnlySpan<bool>)[false, true])
            gallery.Add(isCrowded ? "crowded fight" : "fight", "together", stage =>
            {
                stage.ShowLand(land);
                // Moves the fight so that its own tower falls on the map's: 30 on the map and 4 in
                // the fight shift it by 26.
                Fight.Show(stage, effects, tower - Fight.Tower, isCrowded);
            });
    }
}
