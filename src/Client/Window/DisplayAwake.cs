using System.Runtime.InteropServices;

namespace Tidehold.Client.Window;

/// <summary>Keeps the display from sleeping while the game runs: who searches, waits or watches presses no key.</summary>
sealed class DisplayAwake
{
    /// <summary>Well within a minute, the shortest timeout that systems offer.</summary>
    const float SecondsBetweenResets = 20;

    const uint DisplayRequired = 2;

    float secondsLeft;

    /// <summary>Resets the system's idle timer now and then, so that nothing has to be undone when the game ends or is killed.</summary>
    public void Step(float seconds)
    {
        secondsLeft -= seconds;
        if (secondsLeft > 0) return;
        secondsLeft = SecondsBetweenResets;
        if (OperatingSystem.IsWindows()) _ = SetThreadExecutionState(DisplayRequired);
        else if (Machine.X11Display() is { } display) _ = XResetScreenSaver(display);
    }

    [DllImport("kernel32.dll")]
    static extern uint SetThreadExecutionState(uint flags);

    [DllImport("libX11.so.6")]
    static extern int XResetScreenSaver(nint display);
}
