namespace Tidehold.Client.Widgets;

/// <summary>
/// Where a widget lies in the window, in pixels. What is drawn on it counts from its centre, to the right and down.
/// </summary>
readonly struct Place
{
    readonly Vector2 center, right, down;

    /// <param name="size">The widget's size in its own units.</param>
    /// <param name="toPixels">From those units, counted from the lower left corner, to the window's pixels.</param>
    public Place(Vector2 size, in Matrix3x2 toPixels)
    {
        Unit = new Vector2(toPixels.M11, toPixels.M12).Length();
        var unitUp = new Vector2(toPixels.M21, toPixels.M22).Length();
        IsUpright = MathF.Abs(toPixels.M12) < 1e-4f && toPixels.M11 > 0 && toPixels.M22 < 0;
        if (IsUpright)
        {
            // Edges on whole pixels keep lines sharp.
            var first = Round(Vector2.Transform(new Vector2(0, size.Y), toPixels));
            var last = Round(Vector2.Transform(new Vector2(size.X, 0), toPixels));
            center = (first + last) / 2;
            Half = (last - first) / 2;
            (right, down) = (Vector2.UnitX, Vector2.UnitY);
            return;
        }
        center = Vector2.Transform(size / 2, toPixels);
        Half = size * new Vector2(Unit, unitUp) / 2;
        right = new Vector2(toPixels.M11, toPixels.M12) / MathF.Max(Unit, 1e-6f);
        down = -new Vector2(toPixels.M21, toPixels.M22) / MathF.Max(unitUp, 1e-6f);
    }

    Place(in Place from, Vector2 offset, Vector2 half)
    {
        this = from;
        center = from.ToWindow(offset);
        Half = half;
    }

    public Vector2 Half { get; }

    /// <summary>Pixels for one of the widget's units.</summary>
    public float Unit { get; }

    public bool IsUpright { get; }
    public Vector2 Center => center;

    public Vector2 ToWindow(Vector2 point) => center + right * point.X + down * point.Y;

    /// <summary>The radius of corners in pixels; below 1 it is a share of the place's height.</summary>
    public float Radius(float corner) => corner < 1 ? corner * Half.Y * 2 : corner * Unit;

    /// <summary>The piece between two corners, counted from the centre.</summary>
    public Place Piece(Box piece) => new(this, (piece.First + piece.Last) / 2, (piece.Last - piece.First) / 2);

    public Place Moved(Vector2 offset) => new(this, offset, Half);

    static Vector2 Round(Vector2 point) => new(MathF.Floor(point.X + 0.5f), MathF.Floor(point.Y + 0.5f));
}
