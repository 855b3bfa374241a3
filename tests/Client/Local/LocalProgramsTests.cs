using System.Net;
using System.Net.Http.Json;
using System.Net.Sockets;
using System.Net.WebSockets;
using System.Text.Json.Nodes;
using Microsoft.Data.Sqlite;
using Tidehold.Game;

namespace Tidehold.Client.Tests;

public sealed class LocalProgramsTests : IDisposable
{
    readonly string data = Directory.CreateTempSubdirectory("programs").FullName;

    public void Dispose()
    {
        // The programs keep files in this folder, so they have to end before it can be deleted.
        LocalPrograms.Stop(data);
        Directory.Delete(data, recursive: true);
    }

    [Fact]
    public async Task A_second_window_joins_what_runs_whatever_it_asks_for()
    {
        // An address of this machine's own, where the game server then listens alone.
        var first = Window(host: "127.0.0.2", isOnly: true);
        await first.Start();
        var running = Notes();

        foreach (var host in (string?[])[null, "127.0.0.3"])
        {
            var second = Window(host, isOnly: false);
            // Each window asks for free ports of its own, yet has to show the first one's
            // addresses even before its Start.
            Assert.Equal((first.Url, first.GameServer, first.Host), (second.Url, second.GameServer, second.Host));
            await second.Start();
        }
        Assert.Equal(running, Notes());
        ChangeTheGame();
        // ChangeTheGame rewrites the notes, so they are read anew; compared with the earlier texts
        // they would differ without any restart.
        running = Notes();
        await Window(host: null, isOnly: false).Start();

        Assert.Equal(running, Notes());
        // Nobody plays, so the next window may have its way.
        var alone = Window(host: null, isOnly: true);
        Assert.NotEqual(first.Url, alone.Url);
        await alone.Start();
        Assert.Empty(running.Intersect(Notes()));
    }

    [Fact]
    public async Task The_only_window_of_a_changed_game_ends_nothing_while_a_friend_plays()
    {
        var host = Window("127.0.0.1", isOnly: true);
        await host.Start();
        // Its version of the calls is one higher, so it can't join the running programs as the
        // window below does, which differs from them only by the noted version.
        var changed = Window(host: null, isOnly: true, hasOtherCalls: true);
        string[] running;
        // The friend counts as playing only while this connection is open; the end of the block
        // closes it, after which Start may replace everything.
        using (await FriendInTheMenu(host))
        {
            ChangeTheGame();
            running = Notes();
            var again = Window(host: null, isOnly: true);
            await again.Start();

            Assert.True(again.AreOutdated);
            var failure = await Assert.ThrowsAsync<InvalidOperationException>(changed.Start);
            Assert.StartsWith("Somebody still plays the game as it was before its update.", failure.Message);
            Assert.Equal(running, Notes());
        }
        // His connection may have broken for a moment only, so nothing ends before the player asks again.
        await changed.Repair();
        Assert.Equal(running, Notes());
        await changed.Start();
        Assert.Empty(running.Intersect(Notes()));
    }

    [Fact]
    public async Task Only_who_opens_the_game_to_others_gives_up_a_match_that_he_left_to_stand_ins()
    {
        await Window(host: null, isOnly: true).Start();
        LeaveMatch();
        var running = Notes();
        // A window without a host leaves the match alone and joins; the one below names a host,
        // which the running game doesn't serve, and so ends the match.
        await Window(host: null, isOnly: true).Start();
        Assert.Equal(running, Notes());

        var open = Window("127.0.0.1", isOnly: true);
        await open.Start();

        Assert.Equal(("127.0.0.1", "to open the game to others"), (open.Host, open.EndedMatch));
        Assert.Empty(running.Intersect(Notes()));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task A_match_that_a_changed_game_can_not_enter_ends_for_it(bool hasBackend)
    {
        await Window(host: null, isOnly: true).Start();
        LeaveMatch();
        ChangeTheGame();
        var running = Notes();
        await Window(host: null, isOnly: true).Start();
        Assert.Equal(running, Notes());

        // Without the backend the match has to end too, although the program that keeps it in its
        // database no longer runs.
        if (!hasBackend) new LocalProcess("Services", Path.Combine(data, "local")).Stop();
        // Another window that waits for the same doesn't keep it from that.
        var changed = Window(host: null, isOnly: !hasBackend, hasOtherCalls: true);
        await changed.Start();

        Assert.Equal("as the game has changed", changed.EndedMatch);
        Assert.Empty(running.Intersect(Notes()));
    }

    [Fact]
    public async Task A_friends_match_does_not_end_while_he_reconnects_to_a_backend_that_was_gone()
    {
        await Window("127.0.0.1", isOnly: true).Start();
        LeaveMatch();
        ChangeTheGame();
        // The notes are sorted by file name, and "Server" comes before "Services", so the first is
        // the game server's.
        var server = Notes()[0];
        new LocalProcess("Services", Path.Combine(data, "local")).Stop();

        var changed = Window(host: null, isOnly: true, hasOtherCalls: true);
        // The first Start refuses and must leave the game server running, which gives the friend
        // time to come back; only the second Start ends it.
        Assert.StartsWith("Somebody still plays", (await Assert.ThrowsAsync<InvalidOperationException>(changed.Start)).Message);
        Assert.Contains(server, Notes());
        await changed.Start();

        Assert.DoesNotContain(server, Notes());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task A_new_game_server_meets_stand_ins_of_its_own_build(bool wasOpen)
    {
        var first = Window(host: null, isOnly: true);
        await first.Start();
        using var friend = await FriendInTheMenu(first);
        ChangeTheGame();
        var (server, backend, standIns) = ThreeNotes();
        new LocalProcess("Server", Path.Combine(data, "local")).Stop();

        await (wasOpen ? first : Window(host: null, isOnly: false)).Start();

        Assert.NotEqual(server, ThreeNotes().Server);
        Assert.NotEqual(standIns, ThreeNotes().StandIns);
        Assert.Equal(backend, ThreeNotes().Backend);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task A_game_whose_address_is_gone_starts_anew_but_not_while_the_address_may_return(bool wasOpen)
    {
        // Both windows share these ports, whereas Window would draw new ones, so only the lost
        // address can be the reason to start anew.
        var ports = (FreePort.Find(), FreePort.Find());
        LocalPrograms Open() => new(data, "127.0.0.2", ports, static () => true, RemoteCalls.All.Version);
        var window = Open();
        await window.Start();
        LeaveMatch();
        // This address is reserved for documentation, so no network card of this machine should
        // have it.
        Change(static note => note["Game"]!["ServerListen"] = "192.0.2.1");
        var running = Notes();

        var start = (wasOpen ? window : Open()).Start();
        // Two seconds give Start the time to end something too early. WhenAny doesn't throw if
        // Start has failed by then; that shows where it is awaited below.
        await Task.WhenAny(start, Task.Delay(TimeSpan.FromSeconds(2), TestContext.Current.CancellationToken));
        Assert.Equal(running, Notes());
        new LocalProcess("Server", Path.Combine(data, "local")).Stop();
        await start;

        Assert.Empty(running.Intersect(Notes()));
        // The text is searched as it stands, so this also relies on notes that are written without
        // spaces after the colon.
        Assert.All(Notes(), static note => Assert.Contains("\"ServerListen\":\"127.0.0.2\"", note));
    }

    [Fact]
    public async Task A_window_whose_new_port_is_taken_says_so_until_it_is_free()
    {
        await Window(host: null, isOnly: true).Start();
        var running = Notes();
        var port = FreePort.Find();
        using var other = new TcpListener(IPAddress.Loopback, port);
        other.Start();
        var window = new LocalPrograms(data, host: null, (port, FreePort.Find()), static () => true, RemoteCalls.All.Version);

        // The second try shows that a failed Start leaves nothing behind that changes the answer;
        // once the port is free, the same window succeeds.
        for (var i = 0; i < 2; i++)
            Assert.StartsWith($"TCP port {port} is taken", (await Assert.ThrowsAsync<InvalidOperationException>(window.Start)).Message);
        other.Stop();
        await window.Start();

        Assert.Empty(running.Intersect(Notes()));
    }

    [Fact]
    public async Task A_window_whose_game_server_finds_no_port_keeps_no_other_from_playing_on_the_ports_that_it_advises()
    {
        var port = FreePort.Find();
        using var stranger = new UdpClient(new IPEndPoint(IPAddress.Loopback, port));
        // The lambda below captures the variable and not its value, so setting it to true later
        // changes what this same window is told.
        var isOnly = false;
        var stuck = new LocalPrograms(data, host: null, (FreePort.Find(), port), () => isOnly, RemoteCalls.All.Version);
        Assert.StartsWith($"UDP port {port} is taken", (await Assert.ThrowsAsync<InvalidOperationException>(stuck.Start)).Message);

        var second = Window(host: null, isOnly: false);
        await second.Start();
        var running = Notes();

        // The stuck window got no game server, so the second must not be led to its address but
        // has to start on ports of its own.
        Assert.NotEqual(stuck.Url, second.Url);
        // Once that player has closed his window, his game still waits for him.
        isOnly = true;
        Assert.StartsWith("Another window has just started the game", (await Assert.ThrowsAsync<InvalidOperationException>(stuck.Start)).Message);
        Assert.Equal(running, Notes());
    }

    /// <summary>
    /// Every call draws two new free ports, so two windows never ask for the same ones on purpose;
    /// isOnly is what the window hears when it asks whether it is alone.
    /// </summary>
    LocalPrograms Window(string? host, bool isOnly, bool hasOtherCalls = false) =>
        new(data, host, (FreePort.Find(), FreePort.Find()), () => isOnly, RemoteCalls.All.Version + (hasOtherCalls ? 1u : 0));

    /// <summary>
    /// Signs up a guest over HTTP and opens the chat socket with his session token. The caller owns
    /// the socket and has to dispose it, as the friend stays connected until then.
    /// </summary>
    static async Task<ClientWebSocket> FriendInTheMenu(LocalPrograms host)
    {
        using var http = new HttpClient { BaseAddress = new Uri(host.Url) };
        var signUp = await http.PostAsJsonAsync("/api/v1/auth/signup/guest", new { }, TestContext.Current.CancellationToken);
        var guest = await signUp.Content.ReadFromJsonAsync<JsonNode>(TestContext.Current.CancellationToken);
        var friend = new ClientWebSocket();
        friend.Options.SetRequestHeader("x-session-token", (string)guest!["data"]!["sessionToken"]!);
        await friend.ConnectAsync(new Uri($"{host.Url.Replace("http", "ws")}/api/v1/chat/ws"), TestContext.Current.CancellationToken);
        return friend;
    }

    /// <summary>To stand-ins.</summary>
    void LeaveMatch()
    {
        // Without pooling the file is closed along with the connection; a pooled one would keep it
        // open and could hinder the deletion of the folder.
        using var backend = new SqliteConnection($"Data Source={Path.Combine(data, "backend", "tidehold.db")};Pooling=false");
        backend.Open();
        using var match = backend.CreateCommand();
        // The row is written past the backend, straight into its database. SQLite's unixepoch
        // gives seconds, and the factor turns them into milliseconds.
        match.CommandText = "INSERT INTO matches (id, gameMode, server, connection, teams, players, createdAt) VALUES ('left', '', 'local', '', '[]', 10, unixepoch() * 1000)";
        match.ExecuteNonQuery();
    }

    string[] NoteFiles => [.. Directory.GetFiles(Path.Combine(data, "local"), "*.running.json").Order()];

    string[] Notes() => [.. NoteFiles.Select(File.ReadAllText)];

    (string Server, string Backend, string StandIns) ThreeNotes() => Notes() is [var server, var backend, var standIns] ? (server, backend, standIns) : default;

    void ChangeTheGame() => Change(static note => note["Version"] = "older");

    /// <summary>
    /// Applies one edit to every note while the programs run on, so that the next window reads
    /// something else than what was started.
    /// </summary>
    void Change(Action<JsonNode> change)
    {
        foreach (var file in NoteFiles)
        {
            var note = JsonNode.Parse(File.ReadAllText(file))!;
            change(note);
            File.WriteAllText(file, note.ToJsonString());
        }
    }
}
