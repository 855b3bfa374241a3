/*
 * Start runs this same assembly as a child process and learns its URL from the first line it
 * prints. The benchmark then talks to it through Http and the guest sign-up, and reads its memory
 * from the process. Dispose ends the child.
 */
using System.Diagnostics;
using System.Text.Json.Nodes;

namespace Tidehold.Services;

/// <summary>A backend of its own process, so that only its memory is measured, and without limits on who knocks how often.</summary>
sealed class BenchedBackend : IDisposable
{
    readonly Process process;

    BenchedBackend(Process process, string url)
    {
        this.process = process;
        Url = url;
        Http = new HttpClient { BaseAddress = new Uri(url) };
    }

    public string Url { get; }
    public HttpClient Http { get; }

    public static async Task<BenchedBackend> Start(string data)
    {
        // Port 0 lets the system pick a free one, so the real port is known only from the output.
        string[] arguments =
        [
            typeof(BenchedBackend).Assembly.Location, "--urls", "http://127.0.0.1:0", "--data", data,
            "--Limits:AddressBurst=1000000", "--Limits:AccountBurst=1000000",
        ];
        var process = Process.Start(new ProcessStartInfo("dotnet", arguments) { RedirectStandardOutput = true })!;
        var ready = await process.StandardOutput.ReadLineAsync() ?? throw new InvalidOperationException("The backend did not start.");
        // Splitting at commas too keeps one from sticking to the URL. A line without a word that
        // starts with http throws.
        return new BenchedBackend(process, ready.Split(' ', ',').First(word => word.StartsWith("http")));
    }

    public async Task<string> Guest() => await Token(await Http.PostAsync("/api/v1/auth/signup/guest", null));

    public async Task<string> Token(HttpResponseMessage reply) =>
        (string)JsonNode.Parse(await reply.EnsureSuccessStatusCode().Content.ReadAsStringAsync())!["data"]!["sessionToken"]!;

    public long Memory()
    {
        // Process caches its figures; without this a second reading would repeat the first.
        process.Refresh();
        return process.WorkingSet64;
    }

    public void Dispose()
    {
        Http.Dispose();
        process.Kill();
        // Kill doesn't wait for the end. After this the child no longer holds its files in the
        // data folder.
        process.WaitForExit();
        process.Dispose();
    }
}
