using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;
using Raylib_cs;

namespace Tidehold.Client.Window;

/// <summary>
/// The text that programs copy. On X11 the one that owns the clipboard is asked for it. Raylib would wait for one that hangs, and
/// the game would end if a program that asked it were gone before the answer.
/// </summary>
sealed unsafe class X11Clipboard
{
    const int SelectionNotify = 31, CurrentTime = 0, LongestText = 1 << 20;

    /// <summary>An answer usually comes within this time, and then stands in the text before whatever is typed next.</summary>
    static readonly TimeSpan promptly = TimeSpan.FromMilliseconds(50);

    static readonly TimeSpan timeout = TimeSpan.FromSeconds(2), pause = TimeSpan.FromMilliseconds(2);

    readonly nint display;
    readonly nuint clipboard;
    nuint ownWindow;

    X11Clipboard(nint display)
    {
        (this.display, clipboard) = (display, Atom(display, "CLIPBOARD"));
        XSetErrorHandler(&OnError);
    }

    /// <inheritdoc cref="X11Buttons.Watch"/>
    public static X11Clipboard? Open() => Machine.X11Display() is { } display ? new X11Clipboard(display) : null;

    public void Write(string text)
    {
        Raylib.SetClipboardText(text);
        ownWindow = XGetSelectionOwner(display, clipboard);
    }

    /// <summary>Empty if there is no text, or its owner doesn't answer.</summary>
    public Task<string> Read()
    {
        if (XGetSelectionOwner(display, clipboard) == ownWindow) return Task.FromResult(Raylib.GetClipboardText_() ?? "");
        var answer = Task.Run(Ask);
        answer.Wait(promptly);
        return answer;
    }

    /// <summary>Xlib's own handler ends the process.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int OnError(nint display, X11Error* error)
    {
        Console.Error.WriteLine($"X11 refused request {error->Request} with error {error->Code}.");
        return 0;
    }

    /// <summary>Over a connection of its own, since the window's belongs to another thread.</summary>
    static string Ask()
    {
        var display = XOpenDisplay(0);
        if (display == 0) return "";
        try
        {
            var window = XCreateSimpleWindow(display, XDefaultRootWindow(display), x: 0, y: 0, width: 1, height: 1, borderWidth: 0, border: 0, background: 0);
            return Ask(display, window, "UTF8_STRING", Encoding.UTF8) ?? Ask(display, window, "STRING", Encoding.Latin1) ?? "";
        }
        finally
        {
            _ = XCloseDisplay(display);
        }
    }

    static string? Ask(nint display, nuint window, string type, Encoding encoding)
    {
        var (wanted, property) = (Atom(display, type), Atom(display, "TIDEHOLD_PASTED"));
        _ = XConvertSelection(display, Atom(display, "CLIPBOARD"), wanted, property, window, CurrentTime);
        X11Event answer;
        for (var end = Environment.TickCount64 + timeout.TotalMilliseconds; XCheckTypedWindowEvent(display, window, SelectionNotify, &answer) == 0; Thread.Sleep(pause))
            if (Environment.TickCount64 > end) return "";
        _ = XGetWindowProperty(display, window, property, offset: 0, LongestText / 4, delete: 1, wanted, out var given, out _, out var length, out _, out var text);
        if (text == null) return null;
        var read = given == wanted ? encoding.GetString(text, (int)length) : null;
        _ = XFree(text);
        return read;
    }

    static nuint Atom(nint display, string name) => XInternAtom(display, name, onlyIfExists: 0);

    [DllImport("libX11.so.6")]
    static extern nint XSetErrorHandler(delegate* unmanaged[Cdecl]<nint, X11Error*, int> handler);

    [DllImport("libX11.so.6")]
    static extern nint XOpenDisplay(nint name);

    [DllImport("libX11.so.6")]
    static extern int XCloseDisplay(nint display);

    [DllImport("libX11.so.6")]
    static extern nuint XDefaultRootWindow(nint display);

    [DllImport("libX11.so.6")]
    static extern nuint XCreateSimpleWindow(nint display, nuint parent, int x, int y, uint width, uint height, uint borderWidth, nuint border, nuint background);

    [DllImport("libX11.so.6", CharSet = CharSet.Ansi)]
    static extern nuint XInternAtom(nint display, string name, int onlyIfExists);

    [DllImport("libX11.so.6")]
    static extern nuint XGetSelectionOwner(nint display, nuint selection);

    [DllImport("libX11.so.6")]
    static extern int XConvertSelection(nint display, nuint selection, nuint target, nuint property, nuint window, nuint time);

    [DllImport("libX11.so.6")]
    static extern int XCheckTypedWindowEvent(nint display, nuint window, int type, X11Event* found);

    [DllImport("libX11.so.6")]
    static extern int XGetWindowProperty(
        nint display, nuint window, nuint property, nint offset, nint length, int delete, nuint type,
        out nuint actualType, out int format, out nuint items, out nuint bytesLeft, out byte* data);

    [DllImport("libX11.so.6")]
    static extern int XFree(void* data);

    /// <summary>The fields that count here, on a 64-bit system.</summary>
    [StructLayout(LayoutKind.Explicit)]
    struct X11Error
    {
        [FieldOffset(32)] public byte Code;
        [FieldOffset(33)] public byte Request;
    }
}
