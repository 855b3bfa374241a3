namespace Tidehold.Engine.Widgets;

/// <summary>The surface of a widget: rounded corners, fills one over the other, lines and shadows.</summary>
public sealed record Panel
{
    /// <summary>The radius of the corners; a large one makes the ends round.</summary>
    public float Corner { get; init; }

    /// <summary>From bottom to top.</summary>
    public Fill[] Fills { get; init; } = [];

    /// <summary>From bottom to top: those outside lie under the fills, those inside over them.</summary>
    public Shade[] Shades { get; init; } = [];
}

public enum FillShape
{
    /// <summary>From the upper edge to the lower one.</summary>
    Down,

    /// <summary>From the left edge to the right one.</summary>
    Across,

    /// <summary>From a centre outwards.</summary>
    Round,
}

/// <summary>One colour, or several that run into each other.</summary>
public sealed record Fill(Color[] Colors)
{
    /// <summary>Where each colour stands, from 0 to 1; evenly spread unless given.</summary>
    public float[]? Stops { get; init; }
    public FillShape Shape { get; init; }

    /// <summary>The centre and reach of a round fill, as shares of the size, from the upper left.</summary>
    public Vector2 Center { get; init; } = new(0.5f);
    public Vector2 Reach { get; init; } = new(0.5f);
}

/// <summary>
/// A shadow, glow or line: the panel's outline, moved, grown and blurred. Outside it shows around the panel;
/// inside it shows where the moved outline leaves the panel bare.
/// </summary>
public sealed record Shade(Color Color)
{
    public bool Inside { get; init; }

    /// <summary>To the right and down.</summary>
    public float X { get; init; }
    public float Y { get; init; }
    public float Blur { get; init; }
    public float Spread { get; init; }
}
