using System.Diagnostics;
using System.Text.Json.Nodes;

namespace Tidehold.Client.Tests;

public sealed class LocalProcessTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("local").FullName;
    readonly HttpClient http = new();

    string NoteFile => Path.Combine(folder, "Services.running.json");

    public void Dispose()
    {
        http.Dispose();
        using (var last = Process.GetProcessById(Running()))
        {
            last.Kill();
            last.WaitForExit();
        }
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public async Task A_program_is_started_once_and_replaced_when_the_game_has_changed()
    {
        var url = $"http://127.0.0.1:{FreePort.Find()}";
        await Start(url);
        var first = Running();
        await Start(url);
        Assert.Equal(first, Running());

        var note = JsonNode.Parse(File.ReadAllText(NoteFile))!;
        note["Version"] = "older";
        File.WriteAllText(NoteFile, note.ToJsonString());
        await Start(url);

        Assert.NotEqual(first, Running());
        Assert.True(await LocalPrograms.IsWell(http, url));
        Assert.Contains("ready", File.ReadAllText(Path.Combine(folder, "Services.log")));
    }

    Task Start(string url) => new LocalProcess("Services", folder).Start(
        () => LocalPrograms.IsWell(http, url), "--urls", url, "--data", Path.Combine(folder, "data"));

    int Running() => (int)JsonNode.Parse(File.ReadAllText(NoteFile))!["Process"]!;
}
