namespace Tidehold.StandIns;

/// <summary>A lane as one side walks it, from its own base to the enemy's Nexus. Places on it are distances from its start.</summary>
sealed class Lane
{
    const float HalfWidth = 8;

    readonly (Vector3 Start, Vector3 Direction, float Length)[] legs;

    public Lane(BattlefieldSide side, LaneType type)
    {
        var spawner = side.MinionSpawners[(int)type];
        Vector3[] points = [spawner.Object.Position, .. spawner.waypoint];
        legs = [.. points.Zip(points[1..], static (from, to) => (from, Turn.Unit(to - from), Vector3.Distance(from, to)))];
    }

    public bool Contains(Vector3 place) => Project(place).Offset < HalfWidth;

    /// <summary>How far along the lane a place is.</summary>
    public float ProgressOf(Vector3 place) => Project(place).Progress;

    /// <param name="aside">Units to the right of the centre line.</param>
    public Vector3 At(float progress, float aside)
    {
        var i = 0;
        for (; i < legs.Length - 1 && progress > legs[i].Length; i++) progress -= legs[i].Length;
        var (start, direction, length) = legs[i];
        return start + direction * Math.Clamp(progress, 0, length) + Vector3.Cross(Vector3.UnitY, direction) * aside;
    }

    (float Progress, float Offset) Project(Vector3 place)
    {
        var (nearest, before) = ((Progress: 0f, Offset: float.MaxValue), 0f);
        foreach (var (start, direction, length) in legs)
        {
            var along = Math.Clamp(Vector3.Dot(place - start, direction), 0, length);
            var offset = Vector3.Distance(start + direction * along, place);
            if (offset < nearest.Offset) nearest = (before + along, offset);
            before += length;
        }
        return nearest;
    }
}
