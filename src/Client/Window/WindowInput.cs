/*
 * Polls Raylib once a frame and turns focus, mouse, touches and keys into calls on one Input.
 * Button events queued by X11Buttons are reported before the pointer's present place; without that
 * queue Poll asks for the buttons' state, and both ways end in Report. Struck keys and letters are
 * gathered in two lists, which Keystrokes merges into typing order. The mouse's last place and the
 * set of touching fingers outlast the frame, to tell what is new from what goes on.
 */
using System.Runtime.InteropServices;
using Raylib_cs;
using Tidehold.Engine;

namespace Tidehold.Client.Window;

/// <summary>Reports what the player does in the window to a peer's input.</summary>
sealed class WindowInput
{
    /// <summary>The id of the mouse among the pointers.</summary>
    const int Mouse = 0;

    /// <summary>
    /// The system's codes for the two buttons, and GetAsyncKeyState's answer for one that is up but
    /// was pressed since the last call: the lowest bit alone.
    /// </summary>
    const int WindowsLeft = 1, WindowsRight = 2, PressedAndUpAgain = 1;

    /// <summary>Seconds between two looks at the keyboard's layout.</summary>
    const double LayoutInterval = 1;

    readonly Input input;
    readonly HashSet<int> touching = [];
    readonly HashSet<int> touchingNow = [];
    readonly SystemKeyboard keyboard = new();
    readonly Keystrokes keystrokes;
    readonly List<KeyboardKey> struck = [];
    readonly List<int> letters = [];
    readonly X11Buttons? buttons = X11Buttons.Watch();
    readonly X11Keys? keys = X11Keys.Watch();
    readonly X11Clipboard? clipboard = X11Clipboard.Open();
    Vector2 mouse;
    /// <summary>
    /// Minus infinity makes the first frame read the layout without waiting for the interval.
    /// </summary>
    double layoutReadAt = double.NegativeInfinity;
    bool hasFocus = true;

    public WindowInput(Input input)
    {
        this.input = input;
        keystrokes = new Keystrokes(input, static key => Raylib.IsKeyDown(key), () => keyboard.IsCapsLocked);
        // Null without text in it.
        input.ReadClipboard = clipboard != null ? clipboard.Read : static () => Task.FromResult(Raylib.GetClipboardText_() ?? "");
        input.WriteClipboard = clipboard != null ? clipboard.Write : Raylib.SetClipboardText;
    }

    /// <summary>Once before each frame.</summary>
    public void Read()
    {
        ReadFocus();
        while (buttons?.TryTake(out var next) == true) Report(next.Button, next.IsDown, ToDesign(next.Pixel));
        // Follows the queued clicks, which leave the mouse where they happened: this moves it on
        // to where it is now.
        ReadMouse(ToDesign(Raylib.GetMousePosition()));
        ReadTouches();
        ReadKeys();
        ReadLayout();
    }

    /// <summary>Comes first: the releases of this frame are the system's, not the player's.</summary>
    void ReadFocus()
    {
        var hadFocus = hasFocus;
        hasFocus = Raylib.IsWindowFocused();
        // LetGoOfLost stands first so that it runs in each frame; the loss of focus itself counts
        // only in the frame where it happens.
        if (keys?.LetGoOfLost() == true || hadFocus && !hasFocus) input.LoseFocus();
    }

    /// <summary>Players change it while the game runs.</summary>
    void ReadLayout()
    {
        if (Raylib.GetTime() - layoutReadAt < LayoutInterval) return;
        layoutReadAt = Raylib.GetTime();
        input.Layout = keyboard.Read(input.Layout);
    }

    /// <summary>From pixels, counted from the upper left, to design units, counted from the lower left.</summary>
    static Vector2 ToDesign(Vector2 pixel)
    {
        var size = GameWindow.Size;
        // Minimised, it has none on Windows.
        if (size.X == 0 || size.Y == 0) return default;
        // In a window 720 high at a scale of 2, a pixel 100 from the top lies at (720 - 100) / 2 =
        // 310 from the bottom.
        return new Vector2(pixel.X, size.Y - pixel.Y) / FrameView.ScaleOf(size);
    }

    void ReadTouches()
    {
        touchingNow.Clear();
        for (var i = 0; i < Raylib.GetTouchPointCount(); i++)
        {
            // With one pointer alone, the window counts the mouse as a touch.
            var id = Raylib.GetTouchPointId(i) + 1;
            // A raw id of -1 has become 0, which ReadMouse already reports; a finger's raw 0 has
            // become 1 and can't be taken for the mouse.
            if (id == Mouse) continue;
            touchingNow.Add(id);
            var at = ToDesign(Raylib.GetTouchPosition(i));
            if (touching.Add(id)) input.PointerDown(id, at);
            else input.PointerMove(id, at);
        }
        // A lifted finger is missing from Raylib's list, so its place comes from the input's own
        // pointers.
        foreach (var id in touching)
            if (!touchingNow.Contains(id)) input.PointerUp(id, LastPositionOf(id));
        touching.IntersectWith(touchingNow);
    }

    Vector2 LastPositionOf(int id) => input.Pointers.FirstOrDefault(pointer => pointer.Id == id)?.Position ?? default;

    void ReadMouse(Vector2 at)
    {
        if (at != mouse) input.PointerMove(Mouse, mouse = at);
        if (buttons == null)
        {
            Poll(MouseButton.Left, X11Buttons.Left, WindowsLeft, at);
            Poll(MouseButton.Right, X11Buttons.Right, WindowsRight, at);
        }
        var wheel = Raylib.GetMouseWheelMove();
        if (wheel != 0) input.WheelTurn(wheel);
    }

    void Poll(MouseButton polled, int button, int windowsKey, Vector2 at)
    {
        var (isPressed, isReleased) = ((bool)Raylib.IsMouseButtonPressed(polled), (bool)Raylib.IsMouseButtonReleased(polled));
        // Raylib compares one frame with the next and misses a click that begins and ends between
        // them. Asking the system clears its mark, so it is asked at each poll, before the
        // window's conditions: a click elsewhere isn't left over for later.
        var isShortClick = OperatingSystem.IsWindows() && GetAsyncKeyState(windowsKey) == PressedAndUpAgain
            && !isReleased && !Raylib.IsMouseButtonDown(polled) && Raylib.IsWindowFocused() && Raylib.IsCursorOnScreen();
        if (isPressed || isShortClick) Report(button, isDown: true, at);
        if (isReleased || isShortClick) Report(button, isDown: false, at);
    }

    /// <summary>
    /// A left click also sets the mouse's place, so ReadMouse doesn't repeat it as a move. The
    /// right button is passed on as a key, and other buttons are dropped.
    /// </summary>
    void Report(int button, bool isDown, Vector2 at)
    {
        switch (button, isDown)
        {
            case (X11Buttons.Left, true): input.PointerDown(Mouse, mouse = at); break;
            case (X11Buttons.Left, false): input.PointerUp(Mouse, mouse = at); break;
            case (X11Buttons.Right, true): input.KeyDown(Key.RightButton); break;
            case (X11Buttons.Right, false): input.KeyUp(Key.RightButton); break;
        }
    }

    [DllImport("user32.dll")]
    static extern short GetAsyncKeyState(int key);

    void ReadKeys()
    {
        struck.Clear();
        letters.Clear();
        // Both queues are emptied, up to their closing 0, before the report, which compares their
        // counts.
        for (var key = Raylib.GetKeyPressed(); key != 0; key = Raylib.GetKeyPressed()) struck.Add((KeyboardKey)key);
        for (var letter = Raylib.GetCharPressed(); letter != 0; letter = Raylib.GetCharPressed()) letters.Add(letter);
        keys?.PassMore();
        keystrokes.Report(struck, letters);
        // Releases follow the report: a Shift let go in this frame must still count as held while
        // the letters are matched to keys.
        for (var key = KeyboardKey.Space; key <= KeyboardKey.RightSuper; key++)
        {
            if (Raylib.IsKeyReleased(key)) input.KeyUp(Keystrokes.KeyOf(key));
            // Only these four repeat as keys while held; a held letter repeats through the queue
            // of letters.
            if (key is KeyboardKey.Backspace or KeyboardKey.Delete or KeyboardKey.Left or KeyboardKey.Right && Raylib.IsKeyPressedRepeat(key)) input.KeyDown((Key)key);
        }
    }
}
