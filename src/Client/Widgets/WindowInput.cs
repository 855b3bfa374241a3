/*
 * Polls the window once a frame and passes on changes as pointer, wheel, key and letter events.
 * Read takes the mouse first, then the touches, then the keys, and turns pixels into the screens'
 * design units, counted from the lower left corner. Pointer 0 is the mouse and other numbers are
 * touches. The sets of touches last between calls, since a press or a lift shows only by
 * comparison with the frame before.
 */
using Raylib_cs;
using Tidehold.Engine;

namespace Tidehold.Client.Widgets;

/// <summary>Reports what the player does in the window to a peer's input.</summary>
sealed class WindowInput
{
    readonly Input input;
    readonly HashSet<int> touching = [];
    readonly HashSet<int> touchingNow = [];
    readonly Stack<Key> tapped = new();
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
        var size = new Vector2(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        // Has to agree with the scale used for drawing, or presses miss their widgets. At
        // 1920×1080 it is 1.5, and pixel (150, 930) becomes (100, 100).
        var scale = MathF.Min(size.X / 1280, size.Y / 720);
        ReadMouse(ToScreen(Raylib.GetMousePosition()));
        ReadTouches();
        ReadKeys();

        Vector2 ToScreen(Vector2 pixel) => new Vector2(pixel.X, size.Y - pixel.Y) / scale;

        void ReadTouches()
        {
            touchingNow.Clear();
            // With one pointer alone, the window counts the mouse as a touch.
            for (var i = 0; i < Raylib.GetTouchPointCount(); i++)
            {
                // Moved up by one to keep touch 0 apart from the mouse; an id of -1 becomes 0 and
                // is skipped.
                var id = Raylib.GetTouchPointId(i) + 1;
                if (id == 0) continue;
                touchingNow.Add(id);
                var at = ToScreen(Raylib.GetTouchPosition(i));
                // Add is true only for a touch that wasn't there in the frame before.
                if (touching.Add(id)) input.PointerDown(id, at);
                else input.PointerMove(id, at);
            }
            // A lifted finger has no position in the window any more, so the last one the input
            // knows is used, or zero if it knows none.
            foreach (var id in touching)
                if (!touchingNow.Contains(id)) input.PointerUp(id, input.Pointers.FirstOrDefault(pointer => pointer.Id == id)?.Position ?? default);
            touching.IntersectWith(touchingNow);
        }
    }

    void ReadMouse(Vector2 at)
    {
        // The move goes first, so that a press in the same frame meets the pointer at its new
        // place.
        if (at != mouse) input.PointerMove(0, mouse = at);
        if (Raylib.IsMouseButtonPressed(MouseButton.Left)) input.PointerDown(0, at);
        if (Raylib.IsMouseButtonReleased(MouseButton.Left)) input.PointerUp(0, at);
        if (Raylib.IsMouseButtonPressed(MouseButton.Right)) input.KeyDown(Key.RightButton);
        if (Raylib.IsMouseButtonReleased(MouseButton.Right)) input.KeyUp(Key.RightButton);
        var wheel = Raylib.GetMouseWheelMove();
        if (wheel != 0) input.WheelTurn(wheel);
    }

    void ReadKeys()
    {
        tapped.Clear();
        for (var key = Raylib.GetKeyPressed(); key != 0; key = Raylib.GetKeyPressed())
        {
            input.KeyDown((Key)key);
            // A tap shorter than a frame is never seen as held, nor as released.
            if (!Raylib.IsKeyDown((KeyboardKey)key)) tapped.Push((Key)key);
        }
        // The last key tapped is released first, so a modifier pressed before a letter is still
        // down when the letter goes up.
        foreach (var key in tapped) input.KeyUp(key);
        for (var key = Key.Space; key <= Key.RightSuper; key++)
        {
            if (Raylib.IsKeyReleased((KeyboardKey)key)) input.KeyUp(key);
            // Only these editing keys repeat while held, as further KeyDown calls without a KeyUp
            // between them.
            if (key is Key.Backspace or Key.Delete or Key.Left or Key.Right && Raylib.IsKeyPressedRepeat((KeyboardKey)key)) input.KeyDown(key);
        }
        // Typed characters come from a queue of their own, emptied after the keys, so KeyDown
        // precedes the letter.
        for (var letter = Raylib.GetCharPressed(); letter != 0; letter = Raylib.GetCharPressed()) input.Letter(letter);
    }
}
