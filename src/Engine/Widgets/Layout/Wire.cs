namespace Tidehold.Engine.Widgets.Layout;

enum WireKind
{
    Click,
    Down,
    Up,
    Enter,
    Exit,
}

/// <summary>A method that a screen's file names for something that happens to a widget.</summary>
readonly record struct Wire(WireKind Kind, string Method);
