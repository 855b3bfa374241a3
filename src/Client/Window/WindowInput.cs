using System.Runtime.InteropServices;
using Raylib_cs;
using Tidehold.Engine;

namespace Tidehold.Client.Window;

/// <summary>Reports what the player does in the window to a peer's input.</summary>
sealed class WindowInput
{
    /// <summary>The id of the mouse among the pointers.</summary>
    const int Mouse = 0;

    const int WindowsLeft = 1, WindowsRight = 2, PressedAndUpAgain = 1;

    readonly Input input;
    readonly HashSet<int> touching = [];
    readonly HashSet<int> touchingNow = [];
    readonly List<Key> tappedModifiers = [];
    readonly X11Buttons? buttons = X11Buttons.Watch();
    Vector2 mouse;

    public WindowInput(Input input)
    {
        this.input = input;
        input.ReadClipboard = () => Raylib.GetClipboardText_();
        input.WriteClipboard = Raylib.SetClipboardText;
    }

    /// <summary>Once before each frame.</summary>
    public void Read()
    {
        while (buttons?.TryTake(out var next) == true) Report(next.Button, next.IsDown, ToDesign(next.Pixel));
        ReadMouse(ToDesign(Raylib.GetMousePosition()));
        ReadTouches();
        ReadKeys();
    }

    /// <summary>From pixels, counted from the upper left, to design units, counted from the lower left.</summary>
    static Vector2 ToDesign(Vector2 pixel)
    {
        var size = GameWindow.Size;
        return new Vector2(pixel.X, size.Y - pixel.Y) / FrameView.ScaleOf(size);
    }

    void ReadTouches()
    {
        touchingNow.Clear();
        for (var i = 0; i < Raylib.GetTouchPointCount(); i++)
        {
            // With one pointer alone, the window counts the mouse as a touch.
            var id = Raylib.GetTouchPointId(i) + 1;
            if (id == Mouse) continue;
            touchingNow.Add(id);
            var at = ToDesign(Raylib.GetTouchPosition(i));
            if (touching.Add(id)) input.PointerDown(id, at);
            else input.PointerMove(id, at);
        }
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
        var isShortClick = OperatingSystem.IsWindows() && GetAsyncKeyState(windowsKey) == PressedAndUpAgain
            && !isReleased && !Raylib.IsMouseButtonDown(polled) && Raylib.IsWindowFocused() && Raylib.IsCursorOnScreen();
        if (isPressed || isShortClick) Report(button, isDown: true, at);
        if (isReleased || isShortClick) Report(button, isDown: false, at);
    }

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
        tappedModifiers.Clear();
        for (var key = (Key)Raylib.GetKeyPressed(); key != 0; key = (Key)Raylib.GetKeyPressed())
        {
            input.KeyDown(key);
            if (Raylib.IsKeyDown((KeyboardKey)key)) continue;
            // A tap shorter than a frame is never seen as released. Taps keep their order; a modifier lasts for those after it.
            if (key is >= Key.LeftShift and <= Key.RightSuper) tappedModifiers.Add(key);
            else input.KeyUp(key);
        }
        foreach (var key in tappedModifiers) input.KeyUp(key);
        for (var key = Key.Space; key <= Key.RightSuper; key++)
        {
            if (Raylib.IsKeyReleased((KeyboardKey)key)) input.KeyUp(key);
            if (key is Key.Backspace or Key.Delete or Key.Left or Key.Right && Raylib.IsKeyPressedRepeat((KeyboardKey)key)) input.KeyDown(key);
        }
        for (var letter = Raylib.GetCharPressed(); letter != 0; letter = Raylib.GetCharPressed()) input.Letter(letter);
    }
}
