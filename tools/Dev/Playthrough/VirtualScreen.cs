using System.Diagnostics;

namespace Tidehold.Dev.Playthrough;

/// <summary>An X server of its own, as large as the window, so that no key reaches the developer's desktop.</summary>
sealed class VirtualScreen : IDisposable
{
    readonly Process server;

    public VirtualScreen()
    {
        // It picks a free display and prints its number once it takes connections.
        server = Process.Start(new ProcessStartInfo("Xvfb", ["-displayfd", "1", "-noreset", "-screen", "0", "1280x720x24"]) { RedirectStandardOutput = true })!;
        Display = ":" + (server.StandardOutput.ReadLine() ?? throw new InvalidOperationException("Xvfb did not start."));
    }

    public string Display { get; }

    /// <summary>Sends key and mouse events, in xdotool's words.</summary>
    public void Send(params string[] words) => Run("xdotool", words);

    public void Photograph(string file) => Run("import", ["-window", "root", "-quality", "10", file]);

    public void Dispose()
    {
        server.Kill();
        server.Dispose();
    }

    void Run(string program, string[] arguments)
    {
        using var process = Process.Start(new ProcessStartInfo(program, arguments) { Environment = { ["DISPLAY"] = Display } })!;
        process.WaitForExit();
        if (process.ExitCode != 0) throw new InvalidOperationException($"{program} {string.Join(' ', arguments)} failed.");
    }
}
