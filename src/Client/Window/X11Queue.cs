using System.Runtime.InteropServices;

namespace Tidehold.Client.Window;

/// <summary>Looks at the window's events before Raylib does, where that loses some of them.</summary>
static unsafe class X11Queue
{
    /// <summary>Says of each event of a type whether it is to enter the window's queue.</summary>
    public delegate bool Filter(in X11Event arrived);

    delegate int WireToEvent(nint display, X11Event* converted, nint wire);

    /// <summary>Asks while Xlib converts an event; for as long as the display is open.</summary>
    public static void Watch(nint display, int type, Filter filter)
    {
        WireToEvent? convert = null;
        WireToEvent ask = (display, converted, wire) => convert!(display, converted, wire) != 0 && filter(*converted) ? 1 : 0;
        GCHandle.Alloc(ask);
        convert = Marshal.GetDelegateForFunctionPointer<WireToEvent>(XESetWireToEvent(display, type, Marshal.GetFunctionPointerForDelegate(ask)));
    }

    /// <summary>Puts an event before all others.</summary>
    public static void PutBack(nint display, X11Event back) => XPutBackEvent(display, &back);

    [DllImport("libX11.so.6")]
    static extern nint XESetWireToEvent(nint display, int type, nint convert);

    [DllImport("libX11.so.6")]
    static extern int XPutBackEvent(nint display, X11Event* back);
}

/// <summary>The fields of a button's or key's event that count here, on a 64-bit system.</summary>
[StructLayout(LayoutKind.Explicit, Size = 192)]
struct X11Event
{
    [FieldOffset(0)] public int Type;
    [FieldOffset(64)] public int X;
    [FieldOffset(68)] public int Y;
    [FieldOffset(84)] public int Button;
    [FieldOffset(84)] public int Key;
}
