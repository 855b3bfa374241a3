namespace Tidehold.Engine.Widgets;

/// <summary>The looks of a kind of button.</summary>
public sealed record ButtonLook(StateLook Normal, StateLook Hovered, StateLook Pressed, StateLook Off)
{
    public StateLook this[ButtonState state] => state switch
    {
        ButtonState.Hovered => Hovered,
        ButtonState.Pressed => Pressed,
        ButtonState.Off => Off,
        _ => Normal,
    };
}

/// <summary>How a button looks in one state.</summary>
public sealed record StateLook
{
    /// <summary>The surface; the normal one unless given.</summary>
    public Panel? Panel { get; init; }

    /// <summary>The colour of the words on it.</summary>
    public Color? Ink { get; init; }

    /// <summary>Makes the whole button brighter or darker.</summary>
    public float Light { get; init; } = 1;

    /// <summary>How far the button goes down, and its words with it.</summary>
    public float Sink { get; init; }

    /// <summary>How far the words alone go down.</summary>
    public float InkSink { get; init; }
}
