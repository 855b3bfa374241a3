using System.Runtime.InteropServices;

namespace Tidehold.Client.Window;

/// <summary>
/// Every press and release of a mouse button, as X11 delivers them to the window. Raylib keeps only a button's last state, so it
/// loses a click that is shorter than a frame.
/// </summary>
sealed unsafe class X11Buttons
{
    public const int Left = 1, Right = 3;

    const int ButtonPress = 4, ButtonRelease = 5;

    readonly Queue<(int Button, bool IsDown, Vector2 Pixel)> events = new();

    delegate int WireToEvent(nint display, ButtonEvent* converted, nint wire);

    /// <summary>Null where the window is not one of X11.</summary>
    public static X11Buttons? Watch()
    {
        if (Machine.X11Display() is not { } display) return null;
        var buttons = new X11Buttons();
        buttons.Hook(display, ButtonPress);
        buttons.Hook(display, ButtonRelease);
        return buttons;
    }

    public bool TryTake(out (int Button, bool IsDown, Vector2 Pixel) next) => events.TryDequeue(out next);

    /// <summary>Notes each event of a type while Xlib converts it; the window still gets it.</summary>
    void Hook(nint display, int type)
    {
        WireToEvent? convert = null;
        WireToEvent note = (display, converted, wire) =>
        {
            var result = convert!(display, converted, wire);
            events.Enqueue((converted->Button, type == ButtonPress, new Vector2(converted->X, converted->Y)));
            return result;
        };
        // Xlib calls it for as long as the display is open.
        GCHandle.Alloc(note);
        convert = Marshal.GetDelegateForFunctionPointer<WireToEvent>(XESetWireToEvent(display, type, Marshal.GetFunctionPointerForDelegate(note)));
    }

    [DllImport("libX11.so.6")]
    static extern nint XESetWireToEvent(nint display, int type, nint convert);

    /// <summary>The fields of a button event that count here, on a 64-bit system.</summary>
    [StructLayout(LayoutKind.Explicit)]
    struct ButtonEvent
    {
        [FieldOffset(64)] public int X;
        [FieldOffset(68)] public int Y;
        [FieldOffset(84)] public int Button;
    }
}
