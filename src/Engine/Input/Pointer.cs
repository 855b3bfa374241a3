using Tidehold.Engine.Widgets;

namespace Tidehold.Engine;

/// <summary>A mouse, a finger, or a key that stands in for one.</summary>
public sealed class Pointer
{
    /// <summary>The second click of a double click comes within this time.</summary>
    public const double SecondsOfADoubleClick = 0.5;

    internal Pointer(int id) => Id = id;

    /// <summary>0 is the mouse, higher ones are fingers, negative ones keys.</summary>
    public int Id { get; }

    /// <summary>On the screen, in design units from the lower left corner.</summary>
    public Vector2 Position { get; internal set; }

    /// <summary>The movement since the event before.</summary>
    public Vector2 Delta { get; internal set; }

    /// <summary>Where it went down.</summary>
    public Vector2 Start { get; internal set; }

    public bool IsDown { get; internal set; }

    /// <summary>Whether it went down in this frame.</summary>
    public bool WentDown { get; internal set; }

    /// <summary>What it was pressed on, until it is let go.</summary>
    public Widget? Pressed { get; internal set; }

    /// <summary>What it was pressed on last, and when.</summary>
    internal (Widget? Widget, double Time) LastPress { get; set; }

    /// <summary>The innermost button that it is over.</summary>
    public Button? HoveredButton => (Button?)Over.Find(static widget => widget is Button);

    /// <summary>The hovered widgets, innermost first.</summary>
    internal List<Widget> Over { get; } = [];
    internal Widget? Dragged { get; set; }
    public bool IsKey => Id < 0;
}
