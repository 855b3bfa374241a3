namespace Tidehold.Game.Simulation.Maps;

/// <summary>A side's part in a lane: the path of its waves to the enemy's Nexus, its towers in the order in which they are built, its heal stone.</summary>
public sealed record MapLane(LaneType Lane, MapSpot MinionSpawn, Vector3[] Waypoints, MapTower[] Towers, Vector3 HealStone)
{
    internal MapLane Turned(HalfTurn turn) => new(
        (LaneType)(2 - (int)Lane),
        MinionSpawn.Turned(turn),
        [.. Waypoints.Select(turn.Of)],
        [.. Towers.Select(tower => tower.Turned(turn))],
        turn.Of(HealStone));
}
