namespace Tidehold.Engine.Ground;

/// <summary>
/// What a thing covers on the ground, relative to where it stands and looks (x right, y ahead).
/// It never changes, so all instances share one.
/// </summary>
public sealed class Shape
{
    /// <summary>A convex piece: a disc has one corner and a rounding, all others have corners in order and none.</summary>
    internal readonly record struct Piece(int First, int Count);

    Shape(Vector2[] corners, Piece[] pieces, float rounding = 0) => (Corners, Pieces, Rounding) = (corners, pieces, rounding);

    internal Vector2[] Corners { get; }
    internal Piece[] Pieces { get; }
    internal float Rounding { get; }

    /// <summary>Whether it is a centred disc, which needs no rotation.</summary>
    internal bool IsRound => Corners.Length == 1 && Corners[0] == Vector2.Zero;

    public static Shape Disc(float radius, Vector2 centre = default) => new([centre], [new Piece(0, 1)], radius);

    /// <summary>A box whose length runs along the forward axis.</summary>
    public static Shape Box(float width, float length, Vector2 centre = default)
    {
        var corners = new Vector2[4];
        BoxCorners(centre, new Vector2(width, length) / 2, Vector2.UnitY, corners);
        return new Shape(corners, [new Piece(0, 4)]);
    }

    /// <summary>Any outline, convex or not, with holes in it.</summary>
    public static Shape Area(IReadOnlyList<Vector2> outline, IEnumerable<IReadOnlyList<Vector2>>? holes = null)
    {
        var parts = ConvexParts.Of([outline, .. holes ?? []]);
        var corners = new List<Vector2>();
        var pieces = new Piece[parts.Polygons.Count];
        for (var i = 0; i < pieces.Length; i++)
        {
            pieces[i] = new Piece(corners.Count, parts.Polygons[i].Length);
            foreach (var corner in parts.Polygons[i]) corners.Add(parts.Corners[corner]);
        }
        return new Shape([.. corners], pieces);
    }

    internal static void BoxCorners(Vector2 centre, Vector2 half, Vector2 ahead, Span<Vector2> corners)
    {
        var length = ahead * half.Y;
        var width = new Vector2(ahead.Y, -ahead.X) * half.X;
        corners[0] = centre - width - length;
        corners[1] = centre + width - length;
        corners[2] = centre + width + length;
        corners[3] = centre - width + length;
    }
}
