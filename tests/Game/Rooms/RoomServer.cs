using Tidehold.Engine;
using Tidehold.Engine.Net;
using Tidehold.Game.Net;

namespace Tidehold.Game.Tests.Rooms;

/// <summary>A game server with its players on a network in memory, all in one virtual time.</summary>
public sealed class RoomServer : IDisposable
{
    const double FrameSeconds = 0.05;

    public static readonly string[] Heroes = ["Axolt", "Zezi", "Bullock", "Derade", "Orca", "Tazia", "Yano"];

    readonly List<RoomPeer> peers = [];

    public RoomServer(int teamSize = 1, bool observers = false)
    {
        Server = Add("server");
        Manager.settings = new RoomSettings { Ticketless = true, TeamSize = teamSize, Observers = observers };
        Manager.heroNames = new HashSet<string>(Heroes);
        Assert.True(Server.Peer.Run(() => Server.Peer.Network.StartServer()));
    }

    public MemoryNetwork Air { get; } = new();
    public RoomPeer Server { get; }
    public TideholdNetworkManager Manager => Server.Manager;
    public Gameroom Room => Assert.Single(Manager.gamerooms.Values);
    public List<RoomPeer> Players { get; } = [];

    /// <summary>A client that connects; with heroes it goes the whole way into a match by itself.</summary>
    public RoomPeer Join(params string[] heroes)
    {
        var player = Add($"player {Players.Count + 1}");
        Players.Add(player);
        if (heroes.Length > 0) _ = new QuickEntry(player.Manager, heroes);
        player.Peer.Run(player.Manager.Play);
        Run(0.2);
        return player;
    }

    public void Run(double seconds)
    {
        for (var i = 0; i < seconds / FrameSeconds; i++)
        {
            Air.Advance(FrameSeconds);
            foreach (var peer in peers) peer.Peer.Frame(FrameSeconds);
        }
    }

    /// <summary>Lets time pass until something has come about; tells how long it took.</summary>
    public double RunUntil(Func<bool> condition, double within)
    {
        var start = Air.Now;
        while (!condition())
        {
            Assert.True(Air.Now - start < within, $"not within {within} s");
            Run(FrameSeconds);
        }
        return Air.Now - start;
    }

    public void Dispose()
    {
        foreach (var peer in Enumerable.Reverse(peers)) peer.Dispose();
    }

    RoomPeer Add(string name)
    {
        var peer = new RoomPeer(name, Air.Plug());
        peers.Add(peer);
        return peer;
    }
}
