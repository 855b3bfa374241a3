using Tidehold.Game.Simulation.Maps;

namespace Tidehold.Client.World.Land;

/// <summary>A stretch of unwalkable ground; its outline runs counter-clockwise, seen from above with north up.</summary>
public sealed record Wall(WallKind Kind, float Height, Vector2[] Outline)
{
    public bool Contains(Vector2 place)
    {
        var inside = false;
        for (var i = 0; i < Outline.Length; i++)
        {
            var (a, b) = (Outline[i], Outline[(i + 1) % Outline.Length]);
            if (a.Y <= place.Y != b.Y <= place.Y && place.X < a.X + (b.X - a.X) * (place.Y - a.Y) / (b.Y - a.Y)) inside = !inside;
        }
        return inside;
    }
}
