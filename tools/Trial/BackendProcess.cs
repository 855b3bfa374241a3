using System.Diagnostics;
using System.Text.Json.Nodes;

namespace Tidehold.Trial;

/// <summary>A backend in a process of its own: only its memory is measured, and it can be killed.</summary>
public sealed class BackendProcess : IDisposable
{
    readonly Process process;

    BackendProcess(Process process, string url)
    {
        this.process = process;
        Url = url;
        Http = new HttpClient { BaseAddress = new Uri(url) };
    }

    public string Url { get; }
    public HttpClient Http { get; }

    public static async Task<BackendProcess> Start(string data, params string[] settings)
    {
        string[] arguments = [Path.Combine(AppContext.BaseDirectory, "Tidehold.Services.dll"), "--urls", "http://127.0.0.1:0", "--data", data, .. settings];
        var process = Process.Start(new ProcessStartInfo("dotnet", arguments) { RedirectStandardOutput = true })!;
        // On a busy machine it may log a warning before it is ready.
        string? url = null;
        while (url == null)
        {
            var line = await process.StandardOutput.ReadLineAsync() ?? throw new InvalidOperationException("The backend did not start.");
            url = line.Split(' ', ',').FirstOrDefault(static word => word.StartsWith("http://"));
        }
        return new BackendProcess(process, url);
    }

    public async Task<string> Guest() => await Token(await Http.PostAsync("/api/v1/auth/signup/guest", null));

    public async Task<string> Token(HttpResponseMessage reply) =>
        (string)JsonNode.Parse(await reply.EnsureSuccessStatusCode().Content.ReadAsStringAsync())!["data"]!["sessionToken"]!;

    public long Memory()
    {
        process.Refresh();
        return process.WorkingSet64;
    }

    /// <summary>As kill -9 does it: the program learns nothing of it.</summary>
    public void Kill()
    {
        process.Kill();
        process.WaitForExit();
    }

    public void Dispose()
    {
        if (!process.HasExited) Kill();
        process.Dispose();
        Http.Dispose();
    }
}
