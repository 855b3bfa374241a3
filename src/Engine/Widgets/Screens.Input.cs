namespace Tidehold.Engine.Widgets;

/// <summary>Dispatches input to the widgets, before the frame's updates.</summary>
public sealed partial class Screens
{
    const float DragStart = 8;

    Widget? focused;

    /// <summary>
    /// The key pressed last, if it did something other than write. Its letters are dropped until it is released, so that the
    /// key that opens a text field doesn't also type into it.
    /// </summary>
    Key muted;

    /// <summary>The widget with the keyboard focus. Under a modal screen it is without it, and has it again afterwards.</summary>
    public Widget? Focused
    {
        get => focused is { IsRemoved: false, IsActive: true } && !IsUnderModal(focused.Screen!) ? focused : null;
        set
        {
            if (focused == value) return;
            var before = focused;
            focused = value;
            Input.IsTyping = Focused is TextInput;
            (before as TextInput)?.OnFocusChanged();
            (value as TextInput)?.OnFocusChanged();
        }
    }

    bool IsUnderModal(Screen screen)
    {
        for (var i = open.Count - 1; open[i] != screen; i--)
            if (open[i] is { IsModal: true, IsActive: true }) return true;
        return false;
    }

    /// <summary>Hit-tests a point of the screen.</summary>
    public Widget? At(Vector2 point) => At(point, keyOn: null);

    /// <param name="keyOn">For a key, the screen of its button: other screens that pass keys are not in its way.</param>
    Widget? At(Vector2 point, Screen? keyOn)
    {
        Arrange();
        for (var i = open.Count - 1; i >= 0; i--)
        {
            if (!open[i].IsActive || keyOn != null && open[i] != keyOn && open[i].PassesKeys) continue;
            if (Hit(open[i], point) is { } hit) return hit;
            if (open[i].IsModal) return open[i];
        }
        return null;
    }

    void Receive()
    {
        if (focused is { IsRemoved: true } or { IsActive: false }) Focused = null;
        Input.BeginFrame();
        // By index: a handler may act as the player does, and that counts from the next frame on.
        var count = Input.Events.Count;
        for (var i = 0; i < count; i++)
            try
            {
                Dispatch(Input.Events[i]);
            }
            catch (Exception e)
            {
                peer.Log.Failure($"The input {Input.Events[i].Kind}", e);
            }
        Input.Events.RemoveRange(0, count);
        Input.IsTyping = Focused is TextInput;
        for (var i = 0; i < Input.Pointers.Count; i++)
            if (!Input.Pointers[i].IsKey) Hover(Input.Pointers[i]);
    }

    void Dispatch(InputEvent input)
    {
        switch (input.Kind)
        {
            case InputKind.KeyDown:
                KeyDown((Key)input.Code);
                break;
            case InputKind.KeyUp:
                KeyUp((Key)input.Code);
                break;
            case InputKind.Letter when muted == Key.None:
                (Focused as TextInput)?.Type(input.Code);
                break;
            case InputKind.PointerMove:
                Move(Input.Pointer(input.Code), input.Position);
                break;
            case InputKind.PointerDown:
                Move(Input.Pointer(input.Code), input.Position);
                Down(Input.Pointer(input.Code), At(input.Position));
                break;
            case InputKind.PointerUp:
                Move(Input.Pointer(input.Code), input.Position);
                Up(Input.Pointer(input.Code), At(input.Position));
                break;
            case InputKind.FocusLost:
                LetGoOfAll();
                break;
            case InputKind.Wheel:
                Input.Wheel += input.Position.Y;
                Above<ScrollView>(At(Input.Mouse.Position))?.Turn(input.Position.Y);
                break;
        }
    }

    void KeyDown(Key key)
    {
        var typing = Focused as TextInput;
        Input.Hold(key, isDown: true);
        if (key < Key.Escape) NoteTyping();
        var isEdit = typing?.Press(key, Input) == true;
        muted = typing == null || isEdit ? key : Key.None;
        if (isEdit) return;
        // Letters go into the text alone; keys that write nothing still press what bears them.
        if (typing != null && key < Key.Escape) return;
        if (key == Key.Enter && typing?.Submit() == true) return;
        if (Input.IsReserved(key)) return;
        if (ButtonFor(key) is not { } button)
        {
            if (key == Key.Escape) Focused = null;
            return;
        }
        var pointer = Input.Pointer(PointerOf(key));
        // A held key repeats.
        if (pointer.IsDown) return;
        pointer.Position = pointer.Start = Middle(button);
        Down(pointer, button);
    }

    /// <summary>
    /// Who was writing when a screen came up may still end his line with a key that it bears. One that passes keys doesn't wait
    /// for him: below it letters also steer a hero, and never pause.
    /// </summary>
    void NoteTyping()
    {
        foreach (var screen in open)
            if (screen is { IsTooNew: true, PassesKeys: false }) screen.AwaitPause();
    }

    void KeyUp(Key key)
    {
        Input.Hold(key, isDown: false);
        if (muted == key) muted = Key.None;
        if (Input.FindPointer(PointerOf(key)) is { IsDown: true } pointer) Up(pointer, pointer.Pressed);
    }

    /// <summary>Ends all presses without a click.</summary>
    void LetGoOfAll()
    {
        Input.LetGoOfKeys();
        muted = Key.None;
        for (var i = 0; i < Input.Pointers.Count; i++)
            if (Input.Pointers[i].IsDown) Up(Input.Pointers[i], hit: null);
    }

    static int PointerOf(Key key) => -(int)key;

    /// <summary>The button that bears a key, if a pointer could press it.</summary>
    Button? ButtonFor(Key key)
    {
        Arrange();
        for (var i = open.Count - 1; i >= 0; i--)
        {
            if (!open[i].IsActive) continue;
            // Where Shift gives a key another meaning, it never falls back to the plain one.
            if (ButtonFor(key, Input.IsShiftHeld && HasShifted(key, open[i]), open[i]) is { } button) return button;
            if (open[i].IsModal) return null;
        }
        return null;
    }

    Button? ButtonFor(Key key, bool shifted, Widget below)
    {
        for (var i = below.Children.Count - 1; i >= 0; i--)
        {
            var child = below.Children[i];
            if (!child.IsShown) continue;
            if (ButtonFor(key, shifted, child) is { } found) return found;
        }
        if (below is not Button button || button.Key != key && button.SecondKey != key || button.NeedsShift != shifted) return null;
        return IsWithin(At(Middle(button), button.Screen), button) ? button : null;
    }

    static bool HasShifted(Key key, Widget below) =>
        (below is Button { NeedsShift: true } button && button.Key == key) || below.Children.Any(child => HasShifted(key, child));

    static Vector2 Middle(Widget widget) => Vector2.Transform(widget.Size / 2, widget.ToScreen);

    static void Move(Pointer pointer, Vector2 position)
    {
        pointer.Delta = position - pointer.Position;
        pointer.Position = position;
        if (!pointer.IsDown || pointer.Delta == Vector2.Zero) return;
        if (pointer.Dragged == null) BeginDrag(pointer);
        pointer.Dragged?.OnDrag(pointer);
    }

    static void BeginDrag(Pointer pointer)
    {
        var target = pointer.Pressed;
        while (target is { TakesDrags: false }) target = target.Parent;
        if (target == null) return;
        if (target != pointer.Pressed)
        {
            // A press that turns into a drag of something behind is no press any more.
            if (Vector2.Distance(pointer.Start, pointer.Position) < DragStart) return;
            pointer.Pressed!.OnUp(pointer);
            pointer.Pressed = null;
        }
        pointer.Dragged = target;
        target.OnBeginDrag(pointer);
    }

    void Down(Pointer pointer, Widget? hit)
    {
        var isForAnother = hit?.Screen is { IsTooNew: true } || IsAfterwards(pointer);
        pointer.IsDown = pointer.WentDown = true;
        pointer.Start = pointer.Position;
        if (isForAnother) return;
        while (hit is { TakesPresses: false, TakesDrags: false }) hit = hit.Parent;
        if (!pointer.IsKey && Focused is { } left && hit != left) Focused = null;
        pointer.Pressed = hit;
        pointer.LastPress = (hit, Now);
        hit?.OnDown(pointer);
    }

    /// <summary>The second half of a double click whose first half has made what it met disappear.</summary>
    bool IsAfterwards(Pointer pointer) =>
        !pointer.IsKey && pointer.LastPress is ({ IsActive: false }, var time) && Now < time + Pointer.SecondsOfADoubleClick
        && Vector2.Distance(pointer.Start, pointer.Position) < DragStart;

    static void Up(Pointer pointer, Widget? hit)
    {
        pointer.IsDown = false;
        var (pressed, dragged) = (pointer.Pressed, pointer.Dragged);
        (pointer.Pressed, pointer.Dragged) = (null, null);
        dragged?.OnEndDrag(pointer);
        if (pressed == null) return;
        pressed.OnUp(pointer);
        // What it pressed may have been replaced meanwhile, as a message by the next one.
        if (pressed is { IsActive: true, Screen.IsTooNew: false } && IsWithin(hit, pressed)) pressed.OnClick(pointer);
    }

    /// <summary>Tells widgets which pointers came over them and left them, as things may move under a resting pointer.</summary>
    void Hover(Pointer pointer)
    {
        var isGone = pointer.Id > 0 && !pointer.IsDown;
        var now = isGone ? null : At(pointer.Position);
        var over = pointer.Over;
        if (over.Count == 0 ? now == null : over[0] == now) return;
        for (var i = over.Count - 1; i >= 0; i--)
        {
            if (!over[i].IsRemoved && IsWithin(now, over[i])) continue;
            var left = over[i];
            over.RemoveAt(i);
            left.OnExit(pointer);
        }
        var known = over.Count > 0 ? over[0] : null;
        var place = 0;
        for (var entered = now; entered != known; entered = entered!.Parent) over.Insert(place++, entered!);
        for (var i = 0; i < place; i++) over[i].OnEnter(pointer);
    }

    static bool IsWithin(Widget? widget, Widget above)
    {
        for (; widget != null; widget = widget.Parent)
            if (widget == above) return true;
        return false;
    }

    static T? Above<T>(Widget? widget) where T : Widget
    {
        for (; widget != null; widget = widget.Parent)
            if (widget is T found) return found;
        return null;
    }

    static Widget? Hit(Widget widget, Vector2 point)
    {
        var isOver = IsOver(widget, point);
        if (widget.Clips && !isOver) return null;
        for (var i = widget.Children.Count - 1; i >= 0; i--)
            if (widget.Children[i].IsShown && Hit(widget.Children[i], point) is { } hit) return hit;
        return isOver && widget.IsPointerTarget ? widget : null;
    }

    static bool IsOver(Widget widget, Vector2 point)
    {
        if (!Matrix3x2.Invert(widget.toScreen, out var back)) return false;
        var local = Vector2.Transform(point, back);
        return local.X >= 0 && local.Y >= 0 && local.X < widget.bounds.Width && local.Y < widget.bounds.Height;
    }
}
