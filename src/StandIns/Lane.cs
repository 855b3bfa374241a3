namespace Tidehold.StandIns;

/// <summary>A lane as one side walks it, from its own base to the enemy's Nexus. Places on it are distances from its start.</summary>
sealed class Lane
{
    const float HalfWidth = 8;

    readonly Vector3[] points;

    public Lane(BattlefieldSide side, LaneType type)
    {
        var spawner = side.MinionSpawners[(int)type];
        points = [spawner.Object.Position, .. spawner.waypoint];
    }

    public bool Contains(Vector3 place) => Project(place).Offset < HalfWidth;

    /// <summary>How far along the lane a place is.</summary>
    public float ProgressOf(Vector3 place) => Project(place).Progress;

    /// <param name="aside">Units to the right of the centre line.</param>
    public Vector3 At(float progress, float aside)
    {
        var i = 0;
        for (; i < points.Length - 2 && progress > Vector3.Distance(points[i], points[i + 1]); i++) progress -= Vector3.Distance(points[i], points[i + 1]);
        var direction = Turn.Unit(points[i + 1] - points[i]);
        return points[i] + direction * Math.Clamp(progress, 0, Vector3.Distance(points[i], points[i + 1])) + Vector3.Cross(Vector3.UnitY, direction) * aside;
    }

    (float Progress, float Offset) Project(Vector3 place)
    {
        var (nearest, start) = ((Progress: 0f, Offset: float.MaxValue), 0f);
        for (var i = 0; i < points.Length - 1; i++)
        {
            var (direction, length) = (Turn.Unit(points[i + 1] - points[i]), Vector3.Distance(points[i], points[i + 1]));
            var along = Math.Clamp(Vector3.Dot(place - points[i], direction), 0, length);
            var offset = Vector3.Distance(points[i] + direction * along, place);
            if (offset < nearest.Offset) nearest = (start + along, offset);
            start += length;
        }
        return nearest;
    }
}
