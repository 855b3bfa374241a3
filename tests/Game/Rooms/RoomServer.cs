using Tidehold.Engine;
using Tidehold.Engine.Net;
using Tidehold.Game.Net;

namespace Tidehold.Game.Tests.Rooms;

/// <summary>A game server with its players on a network in memory, all in one virtual time.</summary>
public sealed class RoomServer : IDisposable
{
    const double FrameSeconds = 0.05;

    readonly List<RoomPeer> peers = [];

    public RoomServer(int teamSize = 1, bool observers = false)
    {
        Server = Add("server");
        Manager.settings = new RoomSettings { Ticketless = true, TeamSize = teamSize, Observers = observers };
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

    /// <summary>Ends a player's program as a crash does, and starts it anew.</summary>
    public RoomPeer Return(RoomPeer player)
    {
        Air.Cut(player.Peer.Network.Transport);
        peers.Remove(player);
        player.Dispose();
        var again = new RoomPeer($"{player.Peer.Name} again", Air.Plug(), player.Peer.Secrets);
        peers.Add(again);
        Players[Players.IndexOf(player)] = again;
        again.Peer.Run(again.Manager.Play);
        return again;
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
