/*
 * Plays matches from the search to the stored record, with a real backend, a real game server and
 * game clients in one process. Requests to the backend go over HTTP, while clients and game server
 * talk through a memory network. That network and the peers move only when Until runs a step, so a
 * test that expects something from the game has to wait through Until. Code that touches a peer's
 * game state goes through that peer's Run.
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

namespace Tidehold.Services.Tests;

/// <summary>Backend, game server and players together. The match's traffic stays in memory and keeps to the game's clock.</summary>
public sealed class MatchmadeTests : IAsyncLifetime
{
    readonly GameData data = new(ContentFolder.Find());
    readonly TestGameServer harbour = new();
    readonly MemoryNetwork air = new();
    readonly List<GameClient> players = [];
    TestBackend backend = null!;
    Server.GameServer server = null!;

    public async ValueTask InitializeAsync()
    {
        backend = await TestBackend.Start(harbour.As("harbour"));
        // The backend comes first because the server needs its address. Name, port and key must
        // agree with what the backend was given for "harbour", or tickets and reports would not
        // match up.
        server = new Server.GameServer(data, new ServerSettings
        {
            Port = harbour.Port,
            Backend = new BackendSettings { Url = backend.Url, Name = "harbour", Key = TestBackend.ServerKey },
        }, air.Plug());
        Assert.True(server.Start());
    }

    public async ValueTask DisposeAsync()
    {
        foreach (var player in players) player.Dispose();
        server.Dispose();
        await backend.DisposeAsync();
        harbour.Dispose();
    }

    [Fact]
    public async Task Players_who_search_play_together_and_the_match_goes_into_their_records()
    {
        var userID = "";
        for (var i = 0; i < 2; i++)
        {
            var player = new GameClient(backend.Url, name: $"player {i + 1}", transport: air.Plug());
            _ = new QuickEntry(GamePeer.SetUp(player.Peer, data), ["Orca"]);
            players.Add(player);
            // Keeps the id of the last player only. That is enough to find the match, since both
            // are in it.
            userID = await player.SignUp();
            await player.Get<Service.CreateMMTicketResponse>(back => player.Service.CreateMMTicket("gamemode.rank.1v1", back));
        }
        await backend.FindMatch(userID);
        foreach (var player in players) await player.FollowTicket();

        // The room appears only once the clients have joined, and the match may be ended only when
        // its setup is complete.
        await Until(() => server.Manager.gamerooms.Values.FirstOrDefault()?.gameplayManager is { isCompleteInitialize: true });
        var match = server.Manager.gamerooms.Values.Single().gameplayManager!;
        // Ends the match at once by destroying one side's nexus, in place of playing it out.
        server.Peer.Run(() => match.OnDestroyNexus(Fraction.Red));
        // The result travels to the backend while frames go on. Reading the profiles before the
        // history is stored could show the old numbers.
        await Until(() => backend.Get<Database>().Read(db => db.ExecuteScalar<bool>("SELECT EXISTS (SELECT 1 FROM matches WHERE history IS NOT NULL)")));
        Assert.Empty(server.Manager.inComingMatchID);

        var profiles = new List<TDHUserProfile>();
        foreach (var player in players) profiles.Add((await player.Get<Service.GetMyProfileResponse>(player.Service.GetMyProfile)).profile!);
        // The test doesn't know which player was put on which side, so the winner is taken from
        // the records.
        var (winner, loser) = profiles[0].numberOfWins == 1 ? (profiles[0], profiles[1]) : (profiles[1], profiles[0]);
        Assert.Equal((1, 2, 1), (winner.numberOfWins, winner.mmr, winner.currentPositionOnMMRLeaderboard));
        Assert.Equal((0, 1, 1), (loser.numberOfWins, loser.mmr, loser.numberOfLoses));
        var history = (await players[0].Get<Service.GetMatchPlayHistoryResponse>(back => players[0].Service.GetMatchPlayHistory(winner.userID, back))).history!;
        var played = Assert.Single(history).matchPlay!;
        // The winner must be the one member of the team that the record names as victorious, which
        // ties the profile to the match history.
        Assert.Equal([winner.userID!], played.teams!.Single(team => team.teamName == played.winnerTeam).userIDs!);
        var heroes = (await players[0].Get<Service.ListHeroesResponse>(players[0].Service.ListHeroes)).heroes!;
        // Both clients entered with Orca, so the reported hero ids have to lead back to that hero.
        Assert.All(history[0].userStats!, stat => Assert.Equal("hero.orca", heroes.Single(hero => hero.id == stat.heroID).sku));
    }

    [Fact]
    public async Task With_the_backend_away_a_client_is_told_so()
    {
        // Points the running server at a port where nothing listens, so its question about the
        // ticket fails. This must happen before the client connects.
        server.Manager.backend = new RemoteRoomBackend(new Service("", "", $"http://127.0.0.1:{FreePort.Find()}", "", ""), "harbour", server.Peer.Log);
        var player = new GameClient(backend.Url, transport: air.Plug());
        players.Add(player);
        var manager = GamePeer.SetUp(player.Peer, data);
        var reason = "";
        player.Peer.Run(() =>
        {
            manager.road.OnDisconnected.Add(why => reason = why);
            // The words only need the shape of a pass, as the server can't reach anyone to check
            // them.
            manager.ticketPass = "ticket a b";
            manager.ChangeIpaddress(harbour.Address);
            manager.Play();
        });

        await Until(() => reason != "");

        // The client must be told that the backend is unreachable, not that its pass is wrong.
        Assert.Equal(RemoteRoomBackend.Unreachable, reason);
    }

    [Fact]
    public async Task Nobody_comes_in_with_a_made_up_pass()
    {
        var thief = new GameClient(backend.Url, name: "thief", transport: air.Plug());
        players.Add(thief);
        GamePeer.SetUp(thief.Peer, data);
        await thief.SignUp();
        // The ticket is a real one, issued just now, so only the last part of the pass is made up
        // and the refusal must come from that part.
        var ticket = (await thief.Get<Service.CreateMMTicketResponse>(back => thief.Service.CreateMMTicket("gamemode.rank.1v1", back))).ticketID!;
        var turnedAway = false;
        thief.Peer.Run(() =>
        {
            // Read inside Run, where the static instance stands for this client's manager and not
            // the server's.
            var manager = TideholdNetworkManager.instance;
            manager.road.OnDisconnected.Add(_ => turnedAway = true);
            manager.ticketPass = $"ticket {ticket} {new string('0', 64)}";
            manager.ChangeIpaddress(harbour.Address);
            manager.Play();
        });

        await Until(() => turnedAway);

        // Being disconnected is not enough: the server must not have taken the client in as a
        // player either.
        Assert.Empty(server.Manager.players);
    }

    /// <summary>
    /// The condition's source text is handed on as the goal, because Patience would otherwise see
    /// only the parameter's name.
    /// </summary>
    Task Until(Func<bool> condition, [CallerArgumentExpression(nameof(condition))] string goal = "") => Patience.Until(condition, () =>
    {
        // All advance by the same frame length, so their clocks stay together however fast the
        // test runs.
        air.Advance(Server.GameServer.FrameSeconds);
        server.Frame();
        foreach (var player in players) player.Peer.Frame(Server.GameServer.FrameSeconds);
    }, goal);
}
