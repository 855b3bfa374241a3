namespace Tidehold.Engine.Widgets;

public enum GroupKind
{
    Row,
    Column,
    Grid,
}

/// <summary>Where things go across the direction of a group, and lines within a text.</summary>
public enum Align
{
    Start,
    Center,
    End,

    /// <summary>As wide, or high, as the group.</summary>
    Fill,
}

/// <summary>Where the free space of a group goes along its direction.</summary>
public enum Spread
{
    Start,
    Center,
    End,
    Between,
    Around,
}

/// <summary>A group's padding.</summary>
public readonly record struct Edges(float Top, float Right, float Bottom, float Left)
{
    public float Horizontal => Left + Right;
    public float Vertical => Top + Bottom;
}

/// <summary>How a widget arranges its children. After a change of a group in use, put it on the widget again.</summary>
public sealed record Group(GroupKind Kind)
{
    public float Gap { get; init; }

    /// <summary>Between the rows of a grid; as <see cref="Gap"/> unless it says otherwise.</summary>
    public float? RowGap { get; init; }
    public Edges Padding { get; init; }
    public Align Align { get; init; } = Kind == GroupKind.Column ? Align.Fill : Align.Center;
    public Spread Spread { get; init; }

    /// <summary>The columns of a grid.</summary>
    public int Columns { get; init; } = 1;
}
