using Tidehold.API;
using Tidehold.Engine.Content;
using Tidehold.Engine.Net;
using Tidehold.Game;
using Tidehold.Game.Net;
using Tidehold.Server;

namespace Tidehold.Services.Tests;

/// <summary>Backend, game server and players together, over real sockets.</summary>
public sealed class MatchmadeTests : IAsyncLifetime
{
    readonly GameData data = new(ContentFolder.Find());
    readonly ushort port = FreePort.Find();
    readonly List<GameClient> players = [];
    TestBackend backend = null!;
    Server.GameServer server = null!;

    public async ValueTask InitializeAsync()
    {
        backend = await TestBackend.Start($"--GameServers:harbour:Address=127.0.0.1:{port}", $"--GameServers:harbour:Key={TestBackend.ServerKey}");
        server = new Server.GameServer(data, new ServerSettings
        {
            Port = port,
            Backend = new BackendSettings { Url = backend.Url, Name = "harbour", Key = TestBackend.ServerKey },
        });
        Assert.True(server.Start());
    }

    public async ValueTask DisposeAsync()
    {
        foreach (var player in players) player.Dispose();
        server.Dispose();
        await backend.DisposeAsync();
    }

    [Fact]
    public async Task Players_who_found_each_other_meet_in_a_room_and_are_who_they_say()
    {
        var ids = new List<string>();
        for (var i = 0; i < 2; i++)
        {
            var player = new GameClient(backend.Url, name: $"player {i + 1}");
            GamePeer.SetUp(player.Peer, data);
            players.Add(player);
            ids.Add(await player.SignUp());
            await player.Get<Service.CreateMMTicketResponse>(back => player.Service.CreateMMTicket("gamemode.rank.1v1", back));
        }
        await Run(backend.Get<Matchmaker>().FindMatches());

        var found = 0;
        foreach (var player in players)
        {
            var ticket = (await player.Get<Service.GetOngoingMatchResponse>(player.Service.GetOngoingMatch)).ticket!;
            player.Peer.Run(() =>
            {
                var manager = TideholdNetworkManager.instance;
                manager.road.OnMatchFound += cards => found += cards.Count;
                (manager.CurrentTicketID, manager.ticketPass) = (ticket.ticketMatchmakerID!, ticket.pass);
                manager.ChangeIpaddress(ticket.connection!);
                manager.Play();
            });
        }
        await Until(() => found == 4);

        Assert.Equal(ids.Order(), server.Manager.players.Values.Select(player => player.userID!).Order());
        server.Peer.Run(() => Assert.All(server.Manager.players.Values, player => Assert.StartsWith("Guest-", player.profile!.name)));
    }

    [Fact]
    public async Task Nobody_comes_in_with_a_made_up_pass()
    {
        var thief = new GameClient(backend.Url, name: "thief");
        players.Add(thief);
        GamePeer.SetUp(thief.Peer, data);
        await thief.SignUp();
        var ticket = (await thief.Get<Service.CreateMMTicketResponse>(back => thief.Service.CreateMMTicket("gamemode.rank.1v1", back))).ticketID!;
        var turnedAway = false;
        thief.Peer.Run(() =>
        {
            var manager = TideholdNetworkManager.instance;
            manager.road.OnDisconnected += _ => turnedAway = true;
            manager.ticketPass = $"ticket {ticket} {new string('0', 64)}";
            manager.ChangeIpaddress($"127.0.0.1:{port}");
            manager.Play();
        });

        await Until(() => turnedAway);

        Assert.Empty(server.Manager.players);
    }

    /// <summary>Time passes for all while something is done elsewhere.</summary>
    async Task Run(Task elsewhere)
    {
        await Until(() => elsewhere.IsCompleted);
        await elsewhere;
    }

    async Task Until(Func<bool> condition)
    {
        using var late = new CancellationTokenSource(TimeSpan.FromSeconds(30));
        while (!condition())
        {
            server.Frame();
            foreach (var player in players) player.Peer.Frame(0.05);
            await Task.Delay(5, late.Token);
        }
    }
}
