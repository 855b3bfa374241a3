namespace Tidehold.Engine.Widgets;

/// <summary>What pointers do to a widget.</summary>
public partial class Widget
{
    PointerEvents? events;

    /// <summary>Whether pointers meet the widget or go through it. Being invisible makes no difference.</summary>
    public bool IsPointerTarget { get; set; }

    /// <summary>Handlers for pointers. Unhandled events bubble up to the parent.</summary>
    public PointerEvents Events => events ??= new PointerEvents();

    /// <summary>How many pointers press the widget, and how many are over it.</summary>
    public int PressedBy { get; private set; }
    public int HoveredBy { get; private set; }

    internal virtual bool TakesPresses => events is { TakesPresses: true };
    internal virtual bool TakesDrags => events is { TakesDrags: true };

    internal virtual void OnDown(Pointer pointer)
    {
        PressedBy++;
        events?.Down.Invoke(pointer);
    }

    internal virtual void OnUp(Pointer pointer)
    {
        PressedBy--;
        events?.Up.Invoke(pointer);
    }

    internal virtual void OnClick(Pointer pointer) => events?.Click.Invoke(pointer);

    internal virtual void OnBeginDrag(Pointer pointer) => events?.BeginDrag.Invoke(pointer);

    internal virtual void OnDrag(Pointer pointer) => events?.Drag.Invoke(pointer);

    internal virtual void OnEndDrag(Pointer pointer) => events?.EndDrag.Invoke(pointer);

    internal void OnEnter(Pointer pointer)
    {
        HoveredBy++;
        events?.Enter.Invoke(pointer);
    }

    internal void OnExit(Pointer pointer)
    {
        HoveredBy--;
        events?.Exit.Invoke(pointer);
    }
}
