using System.Runtime.InteropServices;
using Raylib_cs;
using Tidehold.Client.Drawing;

namespace Tidehold.Client.Window;

/// <summary>What the game wants to know of the computer that it runs on.</summary>
static unsafe class Machine
{
    const int StartingProcess = -1;
    const string LinuxPowerSupplies = "/sys/class/power_supply";

    static readonly string[] softwareRenderers = ["llvmpipe", "softpipe", "swrast", "SwiftShader", "Basic Render", "GDI Generic"];

    /// <summary>Called before the library's first use, which would end the game with a stack trace.</summary>
    public static void ThrowIfNoWindowCanOpen()
    {
        if (!NativeLibrary.TryLoad("raylib", typeof(Raylib).Assembly, searchPath: null, out _))
            throw new InvalidOperationException(
                "No window opens here: Tidehold runs on Windows and Linux with an x64 processor, on Linux with glibc 2.35 or newer, as in Ubuntu 22.04 and Debian 12.");
    }

    /// <summary>A program with a window has no console on Windows. If it was typed into one, its answers belong there.</summary>
    public static void UseConsoleOfStarter() => AttachConsole(StartingProcess);

    /// <summary>Tells why the game can't start, in a window of the system's where nobody would read it otherwise.</summary>
    public static void Complain(string message)
    {
        const uint ErrorSign = 0x10;
        if (!OperatingSystem.IsWindows() || GetConsoleWindow() != 0) Console.Error.WriteLine(message);
        else _ = MessageBoxW(owner: 0, message, "Tidehold", ErrorSign);
    }

    /// <summary>False where OpenGL draws in software, or doesn't say. Needs an open window.</summary>
    public static bool HasGraphicsCard() =>
        OpenGl.Renderer is { } renderer && !softwareRenderers.Any(name => renderer.Contains(name, StringComparison.OrdinalIgnoreCase));

    /// <summary>The open window's connection to X11; null where it has none.</summary>
    public static nint? X11Display() =>
        OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libGL.so.1", out _) && glXGetCurrentDisplay() is not 0 and var display ? display : null;

    /// <summary>The charge from 0 to 1; null without a battery.</summary>
    public static float? ReadBattery()
    {
        var percent = OperatingSystem.IsWindows() ? WindowsPercent() : LinuxPercent();
        return percent is >= 0 and <= 100 ? percent / 100f : null;
    }

    static int LinuxPercent()
    {
        try
        {
            var battery = Directory.EnumerateDirectories(LinuxPowerSupplies, "BAT*").FirstOrDefault();
            return battery != null && int.TryParse(File.ReadAllText(Path.Combine(battery, "capacity")), out var percent) ? percent : -1;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return -1;
        }
    }

    static int WindowsPercent()
    {
        // SYSTEM_POWER_STATUS: twelve bytes, of which the third is the percentage, or 255.
        var status = stackalloc byte[12];
        return GetSystemPowerStatus(status) != 0 ? status[2] : -1;
    }

    [DllImport("libGL.so.1")]
    static extern nint glXGetCurrentDisplay();

    [DllImport("kernel32.dll")]
    static extern int AttachConsole(int process);

    [DllImport("kernel32.dll")]
    static extern nint GetConsoleWindow();

    [DllImport("user32.dll", CharSet = CharSet.Unicode)]
    static extern int MessageBoxW(nint owner, string text, string caption, uint type);

    [DllImport("kernel32.dll")]
    static extern int GetSystemPowerStatus(byte* status);
}
