namespace Tidehold.Engine.Widgets;

/// <summary>One way of coming into sight: from where, how large and how clear a widget starts.</summary>
public sealed record Motion(float Seconds)
{
    public float LeaveSeconds { get; init; }

    /// <summary>Where the widget starts, in design units from its place; up is positive.</summary>
    public Vector2 From { get; init; }
    public float Scale { get; init; } = 1;
    public float Opacity { get; init; } = 1;

    /// <summary>Overshoots a little before it settles.</summary>
    public bool Springs { get; init; }

    /// <summary>The ease-out curve, from 0 to 1.</summary>
    public float Ease(float time)
    {
        var left = 1 - time;
        if (!Springs) return 1 - left * left * left;
        const float Over = 1.7f;
        return 1 - left * left * ((Over + 1) * left - Over);
    }
}
