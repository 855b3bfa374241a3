/*
 * Carries one input event by value; Position is the zero vector unless one is given.
 */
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
    FocusLost,
}

/// <summary>One input event.</summary>
readonly record struct InputEvent(InputKind Kind, int Code, Vector2 Position = default);
