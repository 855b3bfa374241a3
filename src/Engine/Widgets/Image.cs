namespace Tidehold.Engine.Widgets;

/// <summary>Which part of an image shows while its fill is below 1.</summary>
public enum FillFrom
{
    Left,
    Right,
    Bottom,
    Top,

    /// <summary>Clockwise from twelve o'clock.</summary>
    Clock,
}

/// <summary>How a picture sits in a rectangle of other proportions.</summary>
public enum Fit
{
    Stretch,

    /// <summary>Wholly seen.</summary>
    Inside,

    /// <summary>Without a gap; what reaches over is cut off.</summary>
    Over,
}

/// <summary>A surface, a picture, or a picture on a surface.</summary>
public class Image : Widget
{
    /// <summary>The key of the picture; null shows none.</summary>
    public string? Picture { get; set; }

    /// <summary>Multiplies picture and surface.</summary>
    public Color Color { get; set; } = Color.White;

    /// <summary>The share that shows, from 0 to 1.</summary>
    public float FillAmount
    {
        get;
        set => field = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1);
    } = 1;

    public FillFrom FillFrom { get; set; }

    public Panel? Panel { get; set; }

    /// <summary>Cuts the picture's corners; the panel's own radius unless given.</summary>
    public float? Corner { get; set; }

    /// <summary>Cuts the picture to a hexagon that stands on a side and is as high as the place.</summary>
    public bool IsHexagon { get; set; }

    /// <summary>The picture is a standing figure, which rises and sinks a little above its feet.</summary>
    public bool Breathes { get; set; }

    public Fit Fit { get; set; }

    /// <summary>Above 1 the picture reaches over its place and is cut there.</summary>
    public float Zoom { get; set; } = 1;

    /// <summary>Takes the colour of the words around it, as signs do.</summary>
    public bool IsInked { get; set; }

    /// <summary>0 takes the colours out of the picture.</summary>
    public float Saturation { get; set; } = 1;
}
