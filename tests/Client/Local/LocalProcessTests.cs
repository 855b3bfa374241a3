/*
 * Starts a real program named Services and checks that LocalProcess finds it again instead of
 * starting a second one. Start makes a new LocalProcess on each call, so what it knows of the
 * running program has to come from the test's folder. Running reads the process number from the
 * note there, and equal numbers mean that the program was kept.
 */
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Tidehold.Client.Tests;

public sealed class LocalProcessTests : IAsyncDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("local").FullName;
    readonly HttpClient http = new();

    string NoteFile => Path.Combine(folder, "Services.running.json");

    public async ValueTask DisposeAsync()
    {
        http.Dispose();
        // A second program may wait for the first one's place.
        await Patience.Until(IsCleared);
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
        // The program still runs and may hold its log open for writing, so the reader has to share
        // write access.
        using var log = new StreamReader(new FileStream(Path.Combine(folder, "Services.log"), FileMode.Open, FileAccess.Read, FileShare.ReadWrite));
        Assert.Contains("ready", log.ReadToEnd());
    }

    [Fact]
    public async Task A_program_is_found_although_its_window_ended_at_once()
    {
        var url = $"http://127.0.0.1:{FreePort.Find()}";
        // This Start is broken off by its own check; the next has to succeed at the same address,
        // and the third has to keep that process.
        await Assert.ThrowsAsync<OperationCanceledException>(() => Start(url, static () => throw new OperationCanceledException()));

        await Start(url);
        var running = Running();
        await Start(url);

        Assert.Equal(running, Running());
    }

    /// <summary>Older builds noted when a program had started, and held no lock but their log.</summary>
    [Fact]
    public async Task A_program_of_an_older_build_is_found_after_the_clock_was_set()
    {
        var url = $"http://127.0.0.1:{FreePort.Find()}";
        using var program = new LocalProcess("Services", folder).Launch("--urls", url, "--data", Path.Combine(folder, "data"));
        var isWell = false;
        await Patience.Until(() => isWell, async () => isWell = await LocalPrograms.IsWell(http, url));
        // The start time lies an hour ahead, as after a clock was set back, so the program must be
        // found without trusting it.
        File.WriteAllText(NoteFile, JsonSerializer.Serialize(new { Process = program.Id, Version = "", StartedAt = DateTime.Now.AddHours(1) }));

        Assert.True(new LocalProcess("Services", folder).IsRunning);
    }

    Task Start(string url, Func<Task<bool>>? answers = null) => new LocalProcess("Services", folder).Start(
        answers ?? (() => LocalPrograms.IsWell(http, url)), "--urls", url, "--data", Path.Combine(folder, "data"));

    bool IsCleared()
    {
        // Each try stops the program first; while a file is still held, the deletion throws an
        // IOException and Patience asks again.
        new LocalProcess("Services", folder).Stop();
        try
        {
            Directory.Delete(folder, recursive: true);
            return true;
        }
        catch (IOException)
        {
            return false;
        }
    }

    int Running() => (int)JsonNode.Parse(File.ReadAllText(NoteFile))!["Process"]!;
}
