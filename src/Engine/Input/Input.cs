namespace Tidehold.Engine;

/// <summary>
/// What the player does with keys, mouse and fingers. The window reports it between frames; it takes effect
/// at the start of the next frame, in order. While text is being typed, no key is held for the game.
/// </summary>
public sealed class Input
{
    readonly HashSet<Key> held = [];
    readonly HashSet<Key> pressed = [];
    readonly HashSet<Key> reserved = [];
    readonly List<Pointer> pointers = [new Pointer(0)];
    readonly Dictionary<string, float> axes = [];
    readonly List<AxisKeys> axisKeys = [];

    /// <summary>The input of the peer that runs now.</summary>
    public static Input Current => Peer.Current.State<Input>();

    /// <summary>The mouse first, then the fingers that touch.</summary>
    public IReadOnlyList<Pointer> Pointers => pointers;

    public Pointer Mouse => pointers[0];

    /// <summary>How far the wheel turned in this frame.</summary>
    public float Wheel { get; internal set; }

    /// <summary>Whether keys go into a text.</summary>
    public bool IsTyping { get; internal set; }

    /// <summary>Whether another window came to the front in this frame. The player didn't mean to let go of what he held.</summary>
    public bool HasLostFocus { get; private set; }

    /// <summary>Whether anything at all is pressed, or was in this frame.</summary>
    public bool IsAny
    {
        get
        {
            if (held.Count > 0 || pressed.Count > 0) return true;
            foreach (var pointer in pointers)
                if (pointer.IsDown || pointer.WentDown) return true;
            return false;
        }
    }

    public bool IsShiftHeld => held.Contains(Key.LeftShift) || held.Contains(Key.RightShift);

    public bool IsControlHeld => held.Contains(Key.LeftControl) || held.Contains(Key.RightControl) || held.Contains(Key.LeftSuper);

    public bool IsHeld(Key key) => !IsTyping && held.Contains(key);

    /// <summary>Whether the key went down in this frame.</summary>
    public bool WasPressed(Key key) => !IsTyping && pressed.Contains(key);

    /// <summary>A named axis, written by sticks and keys: -1 to 1, 0 at rest.</summary>
    public float Axis(string name)
    {
        var value = axes.GetValueOrDefault(name);
        if (value != 0 || IsTyping) return value;
        foreach (var keys in axisKeys)
            if (keys.Axis == name) value += (held.Contains(keys.Up) ? 1 : 0) - (held.Contains(keys.Down) ? 1 : 0);
        return Math.Clamp(value, -1, 1);
    }

    /// <summary>What a stick on the screen, or the mouse in its place, points to.</summary>
    public void SetAxis(string name, float value) => axes[name] = value;

    /// <summary>Lets two keys push an axis down and up while no stick does.</summary>
    public void BindAxis(string name, Key down, Key up)
    {
        var keys = new AxisKeys(name, down, up);
        if (!axisKeys.Contains(keys)) axisKeys.Add(keys);
    }

    /// <summary>A reserved key presses no button: it belongs to the code that asks <see cref="WasPressed"/>.</summary>
    public void Reserve(Key key, bool isReserved) => _ = isReserved ? reserved.Add(key) : reserved.Remove(key);

    internal bool IsReserved(Key key) => reserved.Contains(key);

    // What the window reports.

    public void KeyDown(Key key) => Events.Add(new InputEvent(InputKind.KeyDown, (int)key));
    public void KeyUp(Key key) => Events.Add(new InputEvent(InputKind.KeyUp, (int)key));

    /// <summary>A letter as the keyboard's layout makes it, as a Unicode code point.</summary>
    public void Letter(int codePoint) => Events.Add(new InputEvent(InputKind.Letter, codePoint));

    public void PointerMove(int id, Vector2 position) => Events.Add(new InputEvent(InputKind.PointerMove, id, position));
    public void PointerDown(int id, Vector2 position) => Events.Add(new InputEvent(InputKind.PointerDown, id, position));
    public void PointerUp(int id, Vector2 position) => Events.Add(new InputEvent(InputKind.PointerUp, id, position));
    public void WheelTurn(float steps) => Events.Add(new InputEvent(InputKind.Wheel, Code: 0, new Vector2(0, steps)));

    /// <summary>Another window came to the front. Report it before the releases that the system makes of it.</summary>
    public void LoseFocus() => Events.Add(new InputEvent(InputKind.FocusLost, Code: 0));

    public KeyboardLayout Layout { get; set; } = KeyboardLayout.Us;

    /// <summary>The text that other programs copied, for which one of them may let the game wait; and where copied text goes.</summary>
    public Func<Task<string>> ReadClipboard { get; set; } = () => Task.FromResult("");
    public Action<string> WriteClipboard { get; set; } = _ => { };

    internal List<InputEvent> Events { get; } = [];

    internal void BeginFrame()
    {
        pressed.Clear();
        Wheel = 0;
        HasLostFocus = false;
        for (var i = pointers.Count - 1; i >= 0; i--)
        {
            pointers[i].WentDown = false;
            if (i > 0 && !pointers[i].IsDown) pointers.RemoveAt(i);
        }
    }

    internal void Hold(Key key, bool isDown)
    {
        if (!isDown) held.Remove(key);
        else if (held.Add(key)) pressed.Add(key);
    }

    internal void LetGoOfKeys()
    {
        HasLostFocus = true;
        held.Clear();
    }

    internal Pointer? FindPointer(int id)
    {
        foreach (var known in pointers)
            if (known.Id == id) return known;
        return null;
    }

    internal Pointer Pointer(int id)
    {
        if (FindPointer(id) is { } known) return known;
        var pointer = new Pointer(id);
        pointers.Add(pointer);
        return pointer;
    }

    readonly record struct AxisKeys(string Axis, Key Down, Key Up);
}
