namespace Tidehold.Engine.Widgets;

/// <summary>What may happen to a widget under a pointer. Letting go goes to the widget that was pressed, wherever the pointer is.</summary>
public sealed class PointerEvents
{
    public Callbacks<Pointer> Down { get; } = new();
    public Callbacks<Pointer> Up { get; } = new();
    public Callbacks<Pointer> Enter { get; } = new();
    public Callbacks<Pointer> Exit { get; } = new();

    /// <summary>Down and up on the same widget.</summary>
    public Callbacks<Pointer> Click { get; } = new();
    public Callbacks<Pointer> BeginDrag { get; } = new();
    public Callbacks<Pointer> Drag { get; } = new();
    public Callbacks<Pointer> EndDrag { get; } = new();

    internal bool TakesPresses => !(Down.IsEmpty && Up.IsEmpty && Click.IsEmpty) || TakesDrags;
    internal bool TakesDrags => !(Drag.IsEmpty && BeginDrag.IsEmpty && EndDrag.IsEmpty);
}
