namespace Tidehold.Engine.Widgets;

/// <summary>
/// A piece of a screen with fields of its own: a row, a card, a tab. A field of this type takes the widget
/// of its name; the view's own fields then take theirs below it.
/// </summary>
public abstract class View : IRemovable
{
    public Widget Root { get; internal set; } = null!;

    public bool IsRemoved => Root.IsRemoved;

    public bool IsShown { get => Root.IsShown; set => Root.IsShown = value; }

    public void Remove() => Root.Remove();

    /// <summary>Once all fields are bound.</summary>
    protected internal virtual void OnBound() { }
}
