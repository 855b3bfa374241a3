/*
 * Gathers what one side of the map has, and makes the other side's half by passing one HalfTurn to
 * each part.
 */
namespace Tidehold.Game.Simulation.Maps;

/// <summary>All that both sides have alike.</summary>
public sealed record MapHalf(
    MapWall Rim,
    MapWall[] Walls,
    MapWater Water,
    MapLane[] Lanes,
    MapBase Base,
    MapCamp[] Camps,
    MapNest BirdNest,
    MapBush[] Bushes,
    MapBox[] MinionFences,
    MapZone[] Zones,
    MapLandmark[] Landmarks)
{
    /// <summary>
    /// Finds a lane by its enum value, so Lanes must stay top, middle, bottom; Turned reverses them
    /// because MapLane renumbers each as 2 minus its value, 0 becoming 2.
    /// </summary>
    public MapLane Lane(LaneType lane) => Lanes[(int)lane];

    internal MapHalf Turned(HalfTurn turn) => new(
        Rim.Turned(turn),
        [.. Walls.Select(wall => wall.Turned(turn))],
        Water.Turned(turn),
        // The turned bottom lane is the top one.
        [.. Lanes.Reverse().Select(lane => lane.Turned(turn))],
        Base.Turned(turn),
        [.. Camps.Select(camp => camp.Turned(turn))],
        BirdNest.Turned(turn),
        [.. Bushes.Select(bush => bush.Turned(turn))],
        [.. MinionFences.Select(fence => fence.Turned(turn))],
        [.. Zones.Select(zone => zone.Turned(turn))],
        [.. Landmarks.Select(landmark => landmark.Turned(turn))]);
}
