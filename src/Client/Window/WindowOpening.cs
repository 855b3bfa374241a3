using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Tidehold.Client.Window;

/// <summary>Opens the window. Where none can open, Raylib warns and then crashes: the game ends with a sentence in between.</summary>
static unsafe class WindowOpening
{
    /// <summary>
    /// How its warnings begin. By GLFW's numbers: no OpenGL, not this version, no such format, no display. Number 65544 stands for
    /// whatever the system refuses, also a gamepad: only from WGL does it mean that Windows has no OpenGL.
    /// </summary>
    static readonly string[] failures =
    [
        "GLFW: Failed to initialize", "PLATFORM: Failed to initialize",
        "GLFW: Error: 65542", "GLFW: Error: 65543", "GLFW: Error: 65545", "GLFW: Error: 65550",
        "GLFW: Error: 65544 Description: WGL:",
    ];

    public static void Open(int width, int height, string title)
    {
        Raylib.SetTraceLogCallback(&OnWarning);
        Raylib.InitWindow(width, height, title);
        Raylib.SetTraceLogCallback(null);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void OnWarning(int level, sbyte* format, sbyte* arguments)
    {
        var warning = Logging.GetLogMessage((nint)format, (nint)arguments);
        Console.Error.WriteLine(warning);
        if (!Array.Exists(failures, warning.StartsWith)) return;
        Machine.Complain(
            "No window opens here: Tidehold needs a display with OpenGL 3.3, which comes with the driver of the graphics card."
            + (OperatingSystem.IsWindows() ? "" : $" Without a card, a virtual screen does: xvfb-run -a {Installation.StartCommand}"));
        Environment.Exit(1);
    }
}
