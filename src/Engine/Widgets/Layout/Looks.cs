namespace Tidehold.Engine.Widgets.Layout;

/// <summary>The file of everything that screens name: colours, surfaces, edges of letters, looks of buttons, motions.</summary>
public sealed record Looks(
    Dictionary<string, Color> Colors,
    Dictionary<string, Panel> Panels,
    Dictionary<string, TextEdge> Edges,
    Dictionary<string, ButtonStyle> Buttons,
    Dictionary<string, Motion> Motions);

/// <summary>The looks of a button with its surfaces by name.</summary>
public sealed record ButtonStyle(StateStyle Normal, StateStyle? Hovered = null, StateStyle? Pressed = null, StateStyle? Off = null);

/// <inheritdoc cref="StateLook"/>
public sealed record StateStyle
{
    public string? Panel { get; init; }
    public Color? Ink { get; init; }
    public float Light { get; init; } = 1;
    public float Sink { get; init; }
    public float InkSink { get; init; }
}
