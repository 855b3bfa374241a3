using System.ComponentModel;
using System.Diagnostics;

namespace Tidehold.Client.Play;

/// <summary>The system's browser.</summary>
static class Browser
{
    /// <summary>An opener that finds no browser ends sooner than this; one that became the browser goes on.</summary>
    static readonly TimeSpan timeToFail = TimeSpan.FromSeconds(2);

    public static Task<bool> Open(string url) => Task.Run(() =>
    {
        try
        {
            using var opener = Process.Start(OperatingSystem.IsLinux() ? new ProcessStartInfo("xdg-open", [url]) : new ProcessStartInfo(url) { UseShellExecute = true });
            return opener == null || !opener.WaitForExit(timeToFail) || opener.ExitCode == 0;
        }
        catch (Win32Exception)
        {
            return false;
        }
    });
}
