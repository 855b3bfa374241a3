using System.Net.Http.Json;
using System.Net.WebSockets;
using System.Text.Json.Nodes;

namespace Tidehold.Client.Tests;

public sealed class LocalProgramsTests : IDisposable
{
    readonly string data = Directory.CreateTempSubdirectory("programs").FullName;

    public void Dispose()
    {
        LocalPrograms.Stop(data);
        Directory.Delete(data, recursive: true);
    }

    [Fact]
    public async Task A_second_window_joins_what_runs_whatever_it_asks_for()
    {
        // An address of this machine's own, where the game server then listens alone.
        var first = Window(host: "127.0.0.2", isOnly: true);
        await first.Start(isFirst: true);
        var running = Notes();

        foreach (var host in (string?[])[null, "127.0.0.3"])
        {
            var second = Window(host, isOnly: false);
            Assert.Equal((first.Url, first.GameServer, first.Host), (second.Url, second.GameServer, second.Host));
            await second.Start(isFirst: true);
        }
        Assert.Equal(running, Notes());
        ChangeTheGame();
        running = Notes();
        await Window(host: null, isOnly: false).Start(isFirst: true);

        Assert.Equal(running, Notes());
        // Nobody plays, so the next window may have its way.
        var alone = Window(host: null, isOnly: true);
        Assert.NotEqual(first.Url, alone.Url);
        await alone.Start(isFirst: true);
        Assert.Empty(running.Intersect(Notes()));
    }

    [Fact]
    public async Task The_only_window_of_a_changed_game_ends_nothing_while_a_friend_plays()
    {
        var host = Window("127.0.0.1", isOnly: true);
        await host.Start(isFirst: true);
        using var http = new HttpClient { BaseAddress = new Uri(host.Url) };
        var signUp = await http.PostAsJsonAsync("/api/v1/auth/signup/guest", new { }, TestContext.Current.CancellationToken);
        var guest = await signUp.Content.ReadFromJsonAsync<JsonNode>(TestContext.Current.CancellationToken);
        using (var friend = new ClientWebSocket())
        {
            friend.Options.SetRequestHeader("x-session-token", (string)guest!["data"]!["sessionToken"]!);
            await friend.ConnectAsync(new Uri($"{host.Url.Replace("http", "ws")}/api/v1/chat/ws"), TestContext.Current.CancellationToken);

            ChangeTheGame();
            var running = Notes();
            var again = Window(host: null, isOnly: true);
            await again.Start(isFirst: true);

            Assert.True(again.AreOutdated);
            Assert.Equal(running, Notes());
        }
    }

    LocalPrograms Window(string? host, bool isOnly) => new(data, host, (FreePort.Find(), FreePort.Find()), () => isOnly);

    string[] NoteFiles => [.. Directory.GetFiles(Path.Combine(data, "local"), "*.running.json").Order()];

    string[] Notes() => [.. NoteFiles.Select(File.ReadAllText)];

    void ChangeTheGame()
    {
        foreach (var file in NoteFiles)
        {
            var note = JsonNode.Parse(File.ReadAllText(file))!;
            note["Version"] = "older";
            File.WriteAllText(file, note.ToJsonString());
        }
    }
}
