using System.Runtime.InteropServices;
using Tidehold.Engine;

namespace Tidehold.Client.Window;

/// <summary>Reads what the system's keyboard layout has on the keys.</summary>
sealed unsafe class SystemKeyboard
{
    /// <summary>The rows of a US keyboard by the scan code of their first key. Digits are missing, as every keyboard has them there.</summary>
    static readonly (int Scan, string Keys)[] rows = [(12, "-="), (16, "QWERTYUIOP[]"), (30, "ASDFGHJKL;'`"), (43, "\\ZXCVBNM,./")];

    readonly nint? display = Machine.X11Display();

    /// <summary>The same one as long as nothing has changed.</summary>
    public KeyboardLayout Read(KeyboardLayout known)
    {
        if (display == null && !OperatingSystem.IsWindows()) return known;
        var group = display is { } open ? GroupOf(open) : 0;
        Span<char> signs = stackalloc char[KeyboardLayout.Places];
        KeyboardLayout.Us.Signs.CopyTo(signs);
        foreach (var (scan, keys) in rows)
            for (var i = 0; i < keys.Length; i++)
            {
                var sign = display is { } x11 ? OnX11(x11, scan + i, group) : OnWindows(scan + i);
                // Where another script is printed, the Latin letter stands beside it.
                if (sign is > ' ' and <= 'ÿ') signs[keys[i]] = char.ToUpperInvariant((char)sign);
            }
        return signs.SequenceEqual(known.Signs) ? known : new KeyboardLayout(signs.ToString());
    }

    static int GroupOf(nint display)
    {
        const uint CoreKeyboard = 0x100;
        // XkbStateRec, whose first byte is the group.
        var state = stackalloc byte[32];
        return XkbGetState(display, CoreKeyboard, state) == 0 ? state[0] : 0;
    }

    /// <summary>X11 counts scan codes from 8. The names of Latin signs are their code points.</summary>
    static uint OnX11(nint display, int scan, int group) => (uint)XkbKeycodeToKeysym(display, (byte)(scan + 8), group, 0);

    static uint OnWindows(int scan)
    {
        const uint ScanToKey = 1, KeyToSign = 2;
        return MapVirtualKeyW(MapVirtualKeyW((uint)scan, ScanToKey), KeyToSign);
    }

    [DllImport("libX11.so.6")]
    static extern int XkbGetState(nint display, uint device, byte* state);

    [DllImport("libX11.so.6")]
    static extern nuint XkbKeycodeToKeysym(nint display, byte keycode, int group, int level);

    [DllImport("user32.dll")]
    static extern uint MapVirtualKeyW(uint code, uint kind);
}
