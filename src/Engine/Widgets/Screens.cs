namespace Tidehold.Engine.Widgets;

/// <summary>The peer's user interface: the open screens from back to front. A server has none.</summary>
public sealed partial class Screens : IRemovable
{
    /// <summary>The size that all screens are designed for.</summary>
    public const int DesignWidth = 1280, DesignHeight = 720;

    readonly List<Screen> open = [];
    readonly List<Widget> animated = [];
    readonly List<(Widget Widget, double At)> removals = [];
    readonly Arranger arranger = new();
    readonly Peer peer;
    Vector2 size = new(DesignWidth, DesignHeight);
    KeyboardLayout keyboard = KeyboardLayout.Us;
    int changes = 1, arranged;

    public Screens(Peer peer, ScreenStore store)
    {
        this.peer = peer;
        Store = store;
        Input = peer.Run(() => Input.Current);

        peer.Install(this);
        peer.On(FramePhase.Receive, Receive);
        peer.On(FramePhase.Late, Step);
    }

    /// <summary>The screens of the peer that runs now; none on a server.</summary>
    public static Screens? Current => Peer.Current.Find<Screens>();

    public ScreenStore Store { get; }
    public Input Input { get; }
    public bool IsRemoved => false;

    /// <summary>From back to front.</summary>
    public IReadOnlyList<Screen> Open => open;

    /// <summary>The window's size in design units: at least 1280×720, with one of the two exact.</summary>
    public Vector2 Size
    {
        get => size;
        set
        {
            if (size == value) return;
            size = value;
            InvalidateLayout();
        }
    }

    internal double Now => peer.Clock.Now;

    /// <summary>The window's font.</summary>
    public ITypeface Typeface { get; set; } = PlainTypeface.Instance;

    /// <summary>Opens a layout in front of the others of its layer. With an owner it lives and hides with the owner's object.</summary>
    public Screen Show(string layout, Component? owner = null)
    {
        var screen = Store.Build(layout, this, owner);
        BringToFront(screen);
        screen.AwaitPause();
        if (owner != null) Binder.Bind(owner, screen);
        if (screen.Motion != null) screen.BeginMotion();
        InvalidateLayout();
        return screen;
    }

    /// <summary>Builds and binds a layout that its owner shows later.</summary>
    public Screen Prepare(string layout, Component owner)
    {
        var screen = Show(layout, owner);
        screen.IsShown = false;
        return screen;
    }

    /// <summary>Runs the layout pass if anything changed.</summary>
    internal void Arrange()
    {
        if (arranged == changes) return;
        arranged = changes;
        foreach (var screen in open)
            if (!screen.IsGone) arranger.Arrange(screen, size);
    }

    /// <summary>Puts a screen in front of the others of its layer.</summary>
    internal void BringToFront(Screen screen)
    {
        open.Remove(screen);
        var at = open.Count;
        while (at > 0 && open[at - 1].Layer > screen.Layer) at--;
        open.Insert(at, screen);
    }

    internal void InvalidateLayout() => changes++;

    internal void Animate(Widget widget)
    {
        if (!animated.Contains(widget)) animated.Add(widget);
    }

    internal void RemoveLater(Widget widget, float seconds)
    {
        foreach (var (known, _) in removals)
            if (known == widget) return;
        removals.Add((widget, peer.Clock.Now + seconds));
    }

    void Step()
    {
        open.RemoveAll(static screen => screen.IsGone);
        for (var i = removals.Count - 1; i >= 0; i--)
        {
            if (removals[i].At > peer.Clock.Now) continue;
            removals[i].Widget.Remove();
            removals.RemoveAt(i);
        }
        for (var i = animated.Count - 1; i >= 0; i--)
            if (animated[i].IsRemoved || !animated[i].StepMotion(peer.Clock.Delta)) animated.RemoveAt(i);
        if (keyboard != Input.Layout) Rename(Input.Layout);
        Arrange();
        foreach (var screen in open)
            if (screen.IsActive) Settle(screen);
        (Focused as TextInput)?.Tick(peer.Clock.Now);
    }

    void Rename(KeyboardLayout keys)
    {
        keyboard = keys;
        foreach (var screen in open) Rename(screen);
    }

    /// <summary>Has the names of keys written anew.</summary>
    static void Rename(Widget widget)
    {
        if (widget is Text { NamesKeys: true } text) text.InvalidateLines();
        foreach (var child in widget.Children) Rename(child);
    }

    static void Settle(Widget widget)
    {
        (widget as ScrollView)?.Settle();
        foreach (var child in widget.Children)
            if (child.IsShown) Settle(child);
    }
}
