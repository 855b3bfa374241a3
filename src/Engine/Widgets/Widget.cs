namespace Tidehold.Engine.Widgets;

/// <summary>
/// A rectangle on the screen, with its children. Widgets are plain data: they are changed by the game,
/// and the window draws whatever they say.
/// </summary>
public partial class Widget : IRemovable
{
    readonly List<Widget> children = [];
    bool isShown = true;
    Widget? parent;

    public string Name { get; set; } = "";

    /// <summary>The open screen that the widget is part of; null before it was placed on one.</summary>
    public Screen? Screen { get; private protected set; }

    public bool IsRemoved { get; private set; }

    /// <summary>From back to front.</summary>
    public WidgetList Children => new(children);

    /// <summary>The widget's own visibility flag.</summary>
    public bool IsShown
    {
        get => isShown;
        set
        {
            if (isShown == value) return;
            isShown = value;
            if (Motion != null) BeginMotion();
            if (value) OnShown();
            InvalidateLayout();
        }
    }

    /// <summary>Whether the widget and everything above it are shown, on an open screen.</summary>
    public virtual bool IsActive => isShown && parent is { IsActive: true };

    /// <summary>Setting the parent puts the widget in front of its new siblings.</summary>
    public Widget? Parent
    {
        get => parent;
        set
        {
            for (var above = value; above != null; above = above.parent)
                if (above == this) throw new InvalidOperationException($"{Name} can't hang below itself.");
            InvalidateLayout();
            parent?.children.Remove(this);
            parent = value;
            parent?.children.Add(this);
            Enter(parent?.Screen);
            InvalidateLayout();
        }
    }

    /// <summary>Takes the widget and all below it away: from now on they count as gone.</summary>
    public void Remove()
    {
        if (IsRemoved) return;
        Parent = null;
        MarkRemoved();
    }

    /// <summary>Takes the widget away later, by the clock of its screen.</summary>
    public void RemoveAfter(float seconds) =>
        (Screen?.Screens ?? throw new InvalidOperationException($"{Name} is on no screen.")).RemoveLater(this, seconds);

    /// <summary>The first widget below this one with a name.</summary>
    public Widget? Find(string name)
    {
        foreach (var child in children)
            if (child.Name == name) return child;
        foreach (var child in children)
            if (child.Find(name) is { } found) return found;
        return null;
    }

    /// <inheritdoc cref="Find(string)"/>
    public T? Find<T>(string name) where T : Widget => Find(name) as T;

    private protected void InvalidateLayout() => Screen?.Screens.InvalidateLayout();

    private protected virtual void OnShown() { }

    void Enter(Screen? screen)
    {
        if (Screen == screen) return;
        Screen = screen;
        foreach (var child in children) child.Enter(screen);
    }

    void MarkRemoved()
    {
        IsRemoved = true;
        foreach (var child in children) child.MarkRemoved();
    }

    public override string ToString() => Name.Length > 0 ? $"{GetType().Name} {Name}" : GetType().Name;
}
