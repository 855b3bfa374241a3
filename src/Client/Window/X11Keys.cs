using System.Runtime.InteropServices;

namespace Tidehold.Client.Window;

/// <summary>
/// Raylib takes 16 keys a frame and loses the others. Here those typed during a long frame wait for the next ones. It also never
/// hears of keys that were let go while the window manager listened alone, as during Alt+Tab: they would stay down.
/// </summary>
sealed unsafe class X11Keys
{
    const int KeyPress = 2, KeyRelease = 3, FocusIn = 9, MostPresses = 16, KeymapBytes = 32;

    readonly nint display;
    readonly List<X11Event> waiting = [];
    readonly Dictionary<int, X11Event> down = [];
    int presses;
    bool isBack;

    X11Keys(nint display)
    {
        this.display = display;
        X11Queue.Watch(display, KeyPress, Pass);
        X11Queue.Watch(display, KeyRelease, Pass);
        X11Queue.Watch(display, FocusIn, (in _) => isBack = true);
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

    /// <summary>Lets go of the keys whose release went elsewhere, and says whether there are any.</summary>
    public bool LetGoOfLost()
    {
        if (!isBack) return false;
        isBack = false;
        var keymap = stackalloc byte[KeymapBytes];
        _ = XQueryKeymap(display, keymap);
        var hasLost = false;
        foreach (var (key, press) in down)
        {
            if ((keymap[key / 8] >> key % 8 & 1) != 0) continue;
            hasLost = true;
            down.Remove(key);
            X11Queue.PutBack(display, press with { Type = KeyRelease });
        }
        return hasLost;
    }

    bool Pass(in X11Event key)
    {
        if (key.Type == KeyPress) down[key.Key] = key;
        else down.Remove(key.Key);
        if (waiting.Count == 0 && HasRoomFor(key)) return true;
        waiting.Add(key);
        return false;
    }

    bool HasRoomFor(in X11Event key) => key.Type != KeyPress || ++presses <= MostPresses;

    [DllImport("libX11.so.6")]
    static extern int XQueryKeymap(nint display, byte* keymap);
}
