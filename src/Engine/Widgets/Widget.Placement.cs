namespace Tidehold.Engine.Widgets;

/// <summary>
/// Where a widget lies. Units are those of the 1280×720 design; x runs to the right and y up,
/// as for everything that points or moves.
/// </summary>
public partial class Widget
{
    /// <summary>The lower left corner of the part of the parent that the widget holds on to, as shares of the parent's size.</summary>
    public Vector2 AnchorMin { get; set => Set(ref field, value); } = new(0.5f);

    /// <summary>The upper right corner of that part. Where it differs from the lower left one, the widget grows with its parent.</summary>
    public Vector2 AnchorMax { get; set => Set(ref field, value); } = new(0.5f);

    /// <summary>The point of the widget that <see cref="AnchoredPosition"/> places, as shares of its size.</summary>
    public Vector2 Pivot { get; set => Set(ref field, value); } = new(0.5f);

    /// <summary>From the anchor to the pivot.</summary>
    public Vector2 AnchoredPosition { get; set => Set(ref field, value); }

    /// <summary>The size beyond what the anchors span; the whole size where they are one point.</summary>
    public Vector2 SizeOffset { get; set => Set(ref field, value); }

    /// <summary>The point about which the widget scales and turns, as shares of its size.</summary>
    public Vector2 Origin { get; set => Set(ref field, value); } = new(0.5f);

    /// <summary>Zero hides; x alone makes a bar longer and shorter.</summary>
    public Vector2 Scale { get; set => Set(ref field, value); } = Vector2.One;

    /// <summary>Degrees, counter-clockwise.</summary>
    public float Rotation { get; set => Set(ref field, value); }

    /// <summary>Width and height that follow from what the widget holds.</summary>
    public bool FitsWidth { get; set; }
    public bool FitsHeight { get; set; }

    /// <summary>How the widget arranges its children; without it, each lies where its anchors say.</summary>
    public Group? Group
    {
        get;
        set
        {
            field = value;
            InvalidateLayout();
        }
    }

    /// <summary>The share of a group's free space that the widget takes.</summary>
    public float Grow { get; set; }

    /// <summary>Lies where its anchors say even inside a group.</summary>
    public bool IsFree { get; set; }

    /// <summary>The widget in its parent's units, from the parent's lower left corner.</summary>
    public Rect Bounds
    {
        get
        {
            Screen?.Screens.Arrange();
            return bounds;
        }
    }

    public Vector2 Size => Bounds.Size;

    /// <summary>From the widget's own units, counted from its lower left corner, to the screen's.</summary>
    public Matrix3x2 ToScreen
    {
        get
        {
            Screen?.Screens.Arrange();
            return toScreen;
        }
    }

    /// <summary>Where the widget's origin lies on the screen. Setting it moves the widget there.</summary>
    public Vector2 ScreenPosition
    {
        get => Vector2.Transform(Origin * Size, ToScreen);
        set
        {
            if (Parent is not { } above || !Matrix3x2.Invert(above.ToScreen, out var back)) return;
            AnchoredPosition += Vector2.Transform(value, back) - Vector2.Transform(ScreenPosition, back);
        }
    }

    /// <summary>A point of the screen in the widget's own units, counted from its lower left corner.</summary>
    public Vector2 FromScreen(Vector2 point) =>
        Matrix3x2.Invert(ToScreen, out var back) ? Vector2.Transform(point, back) : new Vector2(float.NaN);

    // Written by the layout pass.
    internal Rect bounds;
    internal int measuredInPass;
    internal float measuredWidth;
    internal Vector2 measured;
    internal Matrix3x2 toScreen = Matrix3x2.Identity;

    void Set<T>(ref T field, T value) where T : IEquatable<T>
    {
        if (field.Equals(value)) return;
        field = value;
        InvalidateLayout();
    }
}
