namespace Tidehold.Client.Window;

/// <summary>
/// Every press and release of a mouse button, as X11 delivers them to the window. Raylib keeps only a button's last state, so it
/// loses a click that is shorter than a frame.
/// </summary>
sealed class X11Buttons
{
    public const int Left = 1, Right = 3;

    const int ButtonPress = 4, ButtonRelease = 5;

    readonly Queue<(int Button, bool IsDown, Vector2 Pixel)> events = new();

    X11Buttons(nint display)
    {
        X11Queue.Watch(display, ButtonPress, Note);
        X11Queue.Watch(display, ButtonRelease, Note);
    }

    /// <summary>Null where the window is not one of X11.</summary>
    public static X11Buttons? Watch() => Machine.X11Display() is { } display ? new X11Buttons(display) : null;

    public bool TryTake(out (int Button, bool IsDown, Vector2 Pixel) next) => events.TryDequeue(out next);

    bool Note(in X11Event button)
    {
        events.Enqueue((button.Button, button.Type == ButtonPress, new Vector2(button.X, button.Y)));
        return true;
    }
}
