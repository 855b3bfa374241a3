using System.Runtime.InteropServices;
using Tidehold.Engine;

namespace Tidehold.Client.Window;

/// <summary>Reads what the system knows of the keyboard: its layout, and whether Caps Lock is on.</summary>
sealed unsafe class SystemKeyboard
{
    /// <summary>The rows of a US keyboard by the scan code of their first key. Digits are missing, as every keyboard has them there.</summary>
    static readonly (int Scan, string Keys)[] rows = [(12, "-="), (16, "QWERTYUIOP[]"), (30, "ASDFGHJKL;'`"), (43, "\\ZXCVBNM,./")];

    readonly nint? display = Machine.X11Display();

    public bool IsCapsLocked
    {
        get
        {
            const int LockModifier = 2, WindowsCapsLock = 0x14, IsOn = 1;
            if (display is { } open) return (StateOf(open).Modifiers & LockModifier) != 0;
            return OperatingSystem.IsWindows() && (GetKeyState(WindowsCapsLock) & IsOn) != 0;
        }
    }

    /// <summary>The same one as long as nothing has changed.</summary>
    public KeyboardLayout Read(KeyboardLayout known)
    {
        if (display == null && !OperatingSystem.IsWindows()) return known;
        var group = display is { } open ? StateOf(open).Group : 0;
        Span<char> signs = stackalloc char[KeyboardLayout.Places];
        KeyboardLayout.Us.Signs.CopyTo(signs);
        var isLatin = false;
        foreach (var (scan, keys) in rows)
            for (var i = 0; i < keys.Length; i++)
            {
                var sign = display is { } x11 ? OnX11(x11, scan + i, group) : OnWindows(scan + i);
                isLatin |= sign < 'ÿ' && char.IsAsciiLetter((char)sign);
                if (sign is > ' ' and <= 'ÿ') signs[keys[i]] = char.ToUpperInvariant((char)sign);
            }
        // Where another script is printed, the letters of a US keyboard stand beside it.
        if (!isLatin) KeyboardLayout.Us.Signs.CopyTo(signs);
        return signs.SequenceEqual(known.Signs) ? known : new KeyboardLayout(signs.ToString());
    }

    static XkbState StateOf(nint display)
    {
        const uint CoreKeyboard = 0x100;
        XkbState state = default;
        return XkbGetState(display, CoreKeyboard, &state) == 0 ? state : default;
    }

    /// <summary>X11 counts scan codes from 8. The names of Latin signs are their code points.</summary>
    static uint OnX11(nint display, int scan, int group) => (uint)XkbKeycodeToKeysym(display, (byte)(scan + 8), group, 0);

    static uint OnWindows(int scan)
    {
        const uint ScanToKey = 1, KeyToSign = 2;
        return MapVirtualKeyW(MapVirtualKeyW((uint)scan, ScanToKey), KeyToSign);
    }

    [DllImport("libX11.so.6")]
    static extern int XkbGetState(nint display, uint device, XkbState* state);

    [DllImport("libX11.so.6")]
    static extern nuint XkbKeycodeToKeysym(nint display, byte keycode, int group, int level);

    [DllImport("user32.dll")]
    static extern uint MapVirtualKeyW(uint code, uint kind);

    [DllImport("user32.dll")]
    static extern short GetKeyState(int key);

    /// <summary>The fields that count here.</summary>
    [StructLayout(LayoutKind.Explicit, Size = 32)]
    struct XkbState
    {
        [FieldOffset(0)] public byte Group;
        [FieldOffset(6)] public byte Modifiers;
    }
}
