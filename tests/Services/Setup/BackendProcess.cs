/*
 * Starts the compiled backend in its own dotnet process and gives tests an HttpClient for it.
 * Start waits for the first line of output, takes the address from it, and only then hands out the
 * object.
 */
using System.Diagnostics;
using System.Text.RegularExpressions;

namespace Tidehold.Services.Tests;

/// <summary>The backend as a program of its own, which can be killed.</summary>
public sealed partial class BackendProcess : IDisposable
{
    readonly Process process;

    BackendProcess(Process process, Uri address) => (this.process, Http) = (process, new HttpClient { BaseAddress = address });

    public HttpClient Http { get; }

    public static async Task<BackendProcess> Start(params string[] settings)
    {
        var program = Path.Combine(AppContext.BaseDirectory, "Tidehold.Services.dll");
        // Port 0 lets the system choose a free port, so the real one is known only from the
        // redirected output.
        var process = Process.Start(new ProcessStartInfo("dotnet", [program, "--urls", "http://127.0.0.1:0", .. settings]) { RedirectStandardOutput = true })!;
        var ready = await process.StandardOutput.ReadLineAsync() ?? throw new InvalidOperationException("The backend did not start.");
        return new BackendProcess(process, new Uri(Address().Match(ready).Value));
    }

    /// <summary>As kill -9 does it: the program learns nothing of it.</summary>
    public void Kill()
    {
        process.Kill();
        // Kill returns before the process has gone; a test that goes on with its files or port
        // must wait.
        process.WaitForExit();
    }

    public void Dispose()
    {
        // Killing a process that has already ended is skipped, so a test may call Kill itself
        // before this.
        if (!process.HasExited) Kill();
        process.Dispose();
        Http.Dispose();
    }

    [GeneratedRegex(@"http://[\d.:]+")]
    private static partial Regex Address();
}
