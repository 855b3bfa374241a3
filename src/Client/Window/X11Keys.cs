namespace Tidehold.Client.Window;

/// <summary>Raylib takes 16 keys a frame and loses the others. Here those typed during a long frame wait for the next ones.</summary>
sealed class X11Keys
{
    const int KeyPress = 2, KeyRelease = 3, MostPresses = 16;

    readonly nint display;
    readonly List<X11Event> waiting = [];
    int presses;

    X11Keys(nint display)
    {
        this.display = display;
        X11Queue.Watch(display, KeyPress, Pass);
        X11Queue.Watch(display, KeyRelease, Pass);
    }

    /// <inheritdoc cref="X11Buttons.Watch"/>
    public static X11Keys? Watch() => Machine.X11Display() is { } display ? new X11Keys(display) : null;

    /// <summary>Once Raylib's keys are read, there is room for more.</summary>
    public void PassMore()
    {
        presses = 0;
        var passed = 0;
        while (passed < waiting.Count && HasRoomFor(waiting[passed])) passed++;
        for (var i = passed - 1; i >= 0; i--) X11Queue.PutBack(display, waiting[i]);
        waiting.RemoveRange(0, passed);
    }

    bool Pass(in X11Event key)
    {
        if (waiting.Count == 0 && HasRoomFor(key)) return true;
        waiting.Add(key);
        return false;
    }

    bool HasRoomFor(in X11Event key) => key.Type != KeyPress || ++presses <= MostPresses;
}
