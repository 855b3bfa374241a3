namespace Tidehold.Engine;

enum InputKind
{
    KeyDown,
    KeyUp,
    Letter,
    PointerMove,
    PointerDown,
    PointerUp,
    Wheel,
}

/// <summary>One thing that the player did, in the order in which it happened.</summary>
readonly record struct InputEvent(InputKind Kind, int Code, Vector2 Position = default);
