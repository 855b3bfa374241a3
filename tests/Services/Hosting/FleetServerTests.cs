/*
 * Runs a real game server through its life in a cluster: connecting to the sidecar, becoming
 * ready, being allocated, hosting a match and shutting down. Backend and cluster are reached over
 * HTTP, while the match traffic stays in a memory network. Nothing in the game moves by itself:
 * Until and Pass call Frame again and again, which advances the network, the server and the
 * players by one step. StartServer therefore has to come before either of them. Tests read the
 * outcome from the server's exit code, the cluster's state, the log and the backend's database.
 */
using System.Runtime.CompilerServices;
using Dapper;
using Tidehold.API;
using Tidehold.Engine.Content;
using Tidehold.Engine.Net;
using Tidehold.Game;
using Tidehold.Game.Net;
using Tidehold.Game.Simulation;
using Tidehold.Server;

namespace Tidehold.Services.Tests.Hosting;

/// <summary>A real game server with <c>--agones</c>, against the double of the cluster. Players reach it in memory, by the game's clock.</summary>
public sealed class FleetServerTests : IAsyncLifetime
{
    const int IdleSeconds = 20;

    static readonly GameData Data = new(ContentFolder.Find());

    readonly TestCluster cluster = new();
    readonly TestGameServer harbour = new();
    readonly MemoryNetwork air = new();
    readonly TestLog log = new("server");
    readonly List<GameClient> players = [];
    TestBackend backend = null!;
    /// <summary>
    /// Null until StartServer has built one. It stays null when the constructor throws, which is
    /// why the disposal checks for it.
    /// </summary>
    Server.GameServer? server;

    public async ValueTask InitializeAsync()
    {
        cluster.Port = harbour.Port;
        backend = await TestBackend.Start(cluster.BackendSettings);
    }

    public async ValueTask DisposeAsync()
    {
        foreach (var player in players) player.Dispose();
        server?.Dispose();
        await backend.DisposeAsync();
        await cluster.DisposeAsync();
        harbour.Dispose();
    }

    [Fact]
    public async Task A_server_goes_the_whole_way_from_ready_over_a_match_to_its_shutdown()
    {
        for (var i = 0; i < 2; i++) await Search();
        StartServer();
        // Three seconds pass on the server's clock before there is a sidecar to talk to, so the
        // server has to keep trying instead of failing at the first refusal.
        await Pass(seconds: 3);
        await cluster.Start();
        await Until(() => cluster.State == "Ready");
        Assert.True(server!.Manager.isServer);

        // Each step runs a frame as well as the matchmaker, because the server must go on working
        // while the backend allocates it.
        await Patience.Until(() => OpenMatches == 1, () =>
        {
            Frame();
            return backend.Get<Matchmaker>().FindMatches();
        });
        // The match is on its way for longer than the server may stay empty.
        await Pass(seconds: 2 * IdleSeconds);
        Assert.Null(server.ExitCode);

        foreach (var player in players) await player.FollowTicket();
        await Until(() => server.Manager.gamerooms.Values.FirstOrDefault()?.gameplayManager is { isCompleteInitialize: true });
        // The match is ended only after the backend has heard of both players from the server, so
        // the heartbeat path is covered too.
        await Until(() => backend.Get<Heartbeats>().PlayersOn(TestCluster.ServerName) == 2);
        server.Peer.Run(() => server.Manager.gamerooms.Values.Single().gameplayManager!.OnDestroyNexus(Fraction.Red));
        await Until(() => OpenMatches == 0);
        Assert.Equal(1, (await players[0].Get<Service.GetMyProfileResponse>(players[0].Service.GetMyProfile)).profile!.numberOfPlayedRounds);

        // The static instance is read inside each player's own Run, so that the call reaches that
        // player's manager and both clients leave.
        foreach (var player in players) player.Peer.Run(() => TideholdNetworkManager.instance.StopClient());
        await Until(() => server.ExitCode != null);
        Assert.Equal((0, "Shutdown"), (server.ExitCode, cluster.State));
        Assert.Empty(backend.Get<Fleet>().Servers());
        Assert.Contains("health", cluster.Calls);
    }

    [Fact]
    public async Task Bad_watch_lines_are_passed_over_and_a_broken_watch_is_reopened()
    {
        await cluster.Start();
        StartServer();
        await Until(() => cluster.State == "Ready");

        // A cut-off object, plain text and an error object: three lines that carry no usable
        // state, hence the three warnings awaited next.
        foreach (var line in (string[])["""{"result":{"object_me""", "no JSON", """{"error":{"code":2}}"""]) cluster.SendOnWatch(line);
        await Until(() => log.Warnings.Count(line => line.StartsWith("The watch")) == 3);
        // The port turns unusable only after the server is ready. The exit code of 0 expected
        // below means that this no longer stops it.
        cluster.Port = 70_000;
        // The change is not sent on the watch, so the server can learn of it only by opening the
        // watch again after the null has ended it. The odd capitals check that the state is
        // compared without regard to case.
        cluster.ChangeState("aLLoCaTeD", isWatched: false);
        cluster.SendOnWatch(null);

        // The backend never allocated it: its reports are only logged, and it goes once it has been empty long enough.
        await Until(() => server!.ExitCode != null);
        Assert.Equal((0, "Shutdown"), (server!.ExitCode, cluster.State));
        log.ExpectError("failed to report gameServer usage error: There is no such game server. code: 404");
    }

    [Theory]
    [InlineData("no sidecar", "failed to connect to agones")]
    [InlineData("refused", "failed to mark this gamesever ready")]
    [InlineData("no port", "no usable port: none")]
    [InlineData("bad port", "no usable port: 70000")]
    public async Task A_server_that_cannot_work_says_why_in_one_line_and_fails(string fault, string line)
    {
        cluster.RefusesReady = fault == "refused";
        // Set before the cluster starts, so that the server sees the fault from its first contact.
        // The other faults leave the port as it is.
        cluster.Port = fault switch { "no port" => null, "bad port" => 70_000, _ => cluster.Port };
        if (fault != "no sidecar") await cluster.Start();

        StartServer();
        await Until(() => server!.ExitCode != null);

        Assert.Equal(1, server!.ExitCode);
        // Assert.Single also demands that the failure is logged as one error and not as several.
        Assert.Contains(line, Assert.Single(log.Errors));
        Assert.NotEqual("Ready", cluster.State);
    }

    /// <summary>
    /// Each row spoils the valid config by one replacement, and the message has to name the spoilt
    /// part. Renaming "noActive" makes the threshold's key go missing, and removing "}" leaves the
    /// JSON unclosed, so there the file itself is named.
    /// </summary>
    [Theory]
    [InlineData("IntervalInSeconds\": 1", "IntervalInSeconds\": 0", "IntervalInSeconds")]
    [InlineData("IntervalInSeconds\": 1", "IntervalInSeconds\": 1.5", "IntervalInSeconds")]
    [InlineData("noActive", "other", "ThresholdInSeconds")]
    [InlineData("http://", "", "gameServerDirectorURL")]
    [InlineData("}", "", "config.json")]
    public void A_bad_config_file_is_named(string good, string bad, string named) =>
        Assert.Contains(named, Assert.Throws<InvalidDataException>(() => StartServer(Config.Replace(good, bad))).Message);

    string Config => $$"""
        {
          "gameServerDirectorURL": "{{backend.Url}}",
          "reportGameServerResourceUsageIntervalInSeconds": 1,
          "noActiveClientConnectionToShutdownThresholdInSeconds": {{IdleSeconds}}
        }
        """;

    /// <summary>
    /// A match counts as open from its row's creation until endedAt is filled in.
    /// </summary>
    int OpenMatches => backend.Get<Database>().Read(db => db.ExecuteScalar<int>("SELECT count(*) FROM matches WHERE endedAt IS NULL"));

    void StartServer(string? config = null)
    {
        server = new Server.GameServer(Data, new ServerSettings { Agones = cluster.ServerSettings(config ?? Config) }, air.Plug(), log: log.Log);
        Assert.True(server.Start());
    }

    async Task Search()
    {
        var player = new GameClient(backend.Url, transport: air.Plug());
        // Added to the list before signing up, so that the client is disposed even if a later step
        // throws.
        players.Add(player);
        _ = new QuickEntry(GamePeer.SetUp(player.Peer, Data), ["Orca"]);
        await player.SignUp();
        await player.Get<Service.CreateMMTicketResponse>(back => player.Service.CreateMMTicket("gamemode.rank.1v1", back));
    }

    Task Pass(double seconds)
    {
        // The end is measured on the server's clock, which moves by frames. Forty seconds here are
        // a number of frames, not forty seconds of waiting.
        var end = server!.Peer.Clock.Now + seconds;
        return Until(() => server.Peer.Clock.Now >= end);
    }

    Task Until(Func<bool> condition, [CallerArgumentExpression(nameof(condition))] string goal = "") => Patience.Until(condition, Frame, goal);

    void Frame()
    {
        // Network, server and players advance by the same step, so their clocks keep together.
        air.Advance(Server.GameServer.FrameSeconds);
        server!.Frame();
        foreach (var player in players) player.Peer.Frame(Server.GameServer.FrameSeconds);
    }
}
