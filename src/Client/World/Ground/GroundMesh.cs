using System.Runtime.InteropServices;
using Tidehold.Client.Drawing;
using Tidehold.Client.World.Land;

namespace Tidehold.Client.World.Ground;

/// <summary>The flat ground as squares, in rows from south to north. Dry and wet squares are drawn with different shaders.</summary>
sealed class GroundMesh : IDisposable
{
    const float Square = 4;

    /// <summary>The open sea goes on beyond the map.</summary>
    const float Beyond = 40;

    readonly List<int> rowStarts = [];
    readonly VertexArray<Vector3> squares;
    readonly float south;

    public GroundMesh(Terrain terrain, bool wet)
    {
        var vertices = new List<Vector3>();
        var indices = new List<ushort>();
        var (min, max) = (terrain.Land.Min - new Vector2(Beyond), terrain.Land.Max + new Vector2(Beyond));
        south = min.Y;
        for (var z = min.Y; z < max.Y; z += Square)
        {
            rowStarts.Add(indices.Count);
            for (var x = min.X; x < max.X; x += Square)
            {
                if (IsWet(terrain, new Vector2(x, z)) != wet) continue;
                foreach (var corner in (ReadOnlySpan<int>)[0, 1, 2, 0, 2, 3]) indices.Add((ushort)(vertices.Count + corner));
                vertices.Add(new Vector3(x, 0, z));
                vertices.Add(new Vector3(x + Square, 0, z));
                vertices.Add(new Vector3(x + Square, 0, z + Square));
                vertices.Add(new Vector3(x, 0, z + Square));
            }
        }
        rowStarts.Add(indices.Count);
        squares = new VertexArray<Vector3>(CollectionsMarshal.AsSpan(vertices), CollectionsMarshal.AsSpan(indices), [new(3)]);
    }

    /// <summary>Draws the rows between two places north of the map's edge.</summary>
    public void Draw(float fromZ, float toZ, DrawCount count)
    {
        var from = rowStarts[Math.Clamp((int)MathF.Floor((fromZ - south) / Square), 0, rowStarts.Count - 1)];
        var to = rowStarts[Math.Clamp((int)MathF.Ceiling((toZ - south) / Square), 0, rowStarts.Count - 1)];
        if (to > from) squares.Draw(count, from, to - from);
    }

    public void Dispose() => squares.Dispose();

    /// <summary>Whether any water may be painted there: banks are ragged, so near counts too.</summary>
    static bool IsWet(Terrain terrain, Vector2 corner)
    {
        for (var i = 0; i < 9; i++)
        {
            var place = corner + new Vector2(i % 3, i / 3) * (Square / 2);
            if (terrain.Land.Courts.Any(court => court.Kind != CourtKind.Pit && Vector2.Distance(court.Middle, place) < court.Radius)) return true;
            if (terrain.Water.At(place) < 1.6f || terrain.Sea.At(place) > -0.2f) return true;
        }
        return false;
    }
}
