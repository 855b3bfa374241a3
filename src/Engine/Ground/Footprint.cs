/*
 * Turns a shape's local corners into corners on the ground and measures how deep placed shapes
 * overlap. Place recomputes corners, rounding and bounds together, marks the footprint as moved
 * and refreshes its row. The depth methods read these cached values, comparing bounds before they
 * test convex pieces pair by pair. FootprintRow sets Row and Index; GroundSpace fills the inside
 * list and resets HasMoved in its step.
 */
namespace Tidehold.Engine.Ground;

/// <summary>A shape placed on the ground, by which queries find its owner.</summary>
public sealed class Footprint
{
    readonly Vector2[] corners;
    readonly Bounds[] bounds;
    internal readonly List<Footprint> inside = [];
    float rounding;
    float yaw;
    Vector2 scale;

    public Footprint(Shape shape, object? owner = null)
    {
        corners = new Vector2[shape.Corners.Length];
        bounds = new Bounds[shape.Pieces.Length];
        (Shape, Owner) = (shape, owner);
        // The scale field is still zero, so this is not taken for a repeat and the corners and
        // bounds get filled.
        Place(Vector2.Zero);
    }

    public Shape Shape { get; }
    public object? Owner { get; }

    /// <summary>Where the owner stands, not always the middle of the shape.</summary>
    public Vector2 Position { get; private set; }

    /// <summary>For a trigger: all solid footprints in it since the space's last step.</summary>
    public IReadOnlyList<Footprint> Inside => inside;

    public bool IsInSpace => Row != null;

    internal Bounds Bounds { get; private set; }
    internal FootprintRow? Row { get; set; }
    internal int Index { get; set; }
    internal bool HasMoved { get; set; }

    public void Place(Vector2 position, float yaw = 0) => Place(position, yaw, Vector2.One);

    public void Place(Vector2 position, float yaw, Vector2 scale)
    {
        if (position == Position && yaw == this.yaw && scale == this.scale) return;
        (Position, this.yaw, this.scale) = (position, yaw, scale);

        var ahead = GroundPlane.Direction(yaw);
        // At a quarter turn ahead is (1, 0) and right is (0, -1), so local (1, 2) lands at
        // position + (2, -1).
        var right = new Vector2(ahead.Y, -ahead.X);
        for (var i = 0; i < corners.Length; i++)
        {
            var local = Shape.Corners[i] * scale;
            corners[i] = position + right * local.X + ahead * local.Y;
        }
        // A disc stays round under uneven scale: 0.5 scaled by (1, 3) becomes 1.5.
        rounding = Shape.Rounding * MathF.Max(scale.X, scale.Y);

        Bounds = Bounds.Nothing;
        for (var i = 0; i < bounds.Length; i++)
        {
            bounds[i] = Bounds.Of(Corners(i), rounding);
            Bounds = Bounds.With(bounds[i]);
        }
        HasMoved = true;
        // The row scans its own copy of the bounds, which would otherwise stay at the old place.
        Row?.Refresh(this);
    }

    public bool Overlaps(Footprint other) => DepthIn(other) > 0;

    /// <summary>The penetration depth; 0 when they don't overlap.</summary>
    public float DepthIn(Footprint other)
    {
        // The deepest pair of pieces counts, not the sum: 0.2 and 0.5 give 0.5.
        var deepest = 0f;
        for (var i = 0; i < other.bounds.Length; i++)
            if (Bounds.Touches(other.bounds[i])) deepest = MathF.Max(deepest, DepthIn(other.Piece(i)));
        return deepest;
    }

    internal float DepthIn(Convex other)
    {
        var deepest = 0f;
        for (var i = 0; i < bounds.Length; i++)
            if (bounds[i].Touches(other.Bounds)) deepest = MathF.Max(deepest, Piece(i).DepthIn(other));
        return deepest;
    }

    Convex Piece(int number) => new(Corners(number), rounding, bounds[number]);

    ReadOnlySpan<Vector2> Corners(int piece) => corners.AsSpan(Shape.Pieces[piece].First, Shape.Pieces[piece].Count);
}
