/*
 * Runs a server and its clients in one process, so that tests can step them together without
 * waiting. Add makes a peer with its own plug into Air, Join starts a client and gives it a place,
 * and Frames moves the network and then the peers forward. Nothing travels between calls to
 * Frames, so a test can set up several things that happen at the same moment.
 */
using Tidehold.Engine.Net;

namespace Tidehold.Engine.Tests.Net;

/// <summary>A server with clients, on a network in memory unless told otherwise, all in one virtual time.</summary>
public sealed class Reef : IDisposable
{
    public const string Pool = "Pool";

    readonly List<TestPeer> peers = [];

    public Reef(int clients = 1)
    {
        Server = Add("server", hasPool: true);
        Server.Peer.Run(Server.Network.StartServer);
        for (var i = 0; i < clients; i++) Join();
        Frames(3);
    }

    public MemoryNetwork Air { get; } = new();
    public Diver Server { get; }
    public List<Diver> Clients { get; } = [];

    /// <summary>Lets another client in and shows it the pool.</summary>
    public Diver Join(bool hasPool = true)
    {
        var client = Add($"client {Clients.Count + 1}", hasPool);
        Clients.Add(client);
        client.Peer.Run(client.Network.StartClient);
        // The client must have its player by now, because Connection recognises it by the player's
        // NetId.
        Frames(3);
        Server.Peer.Run(() => Connection(client).Place = Server.Pool);
        Frames(2);
        return client;
    }

    /// <summary>The server's end of the way to a client.</summary>
    public Connection Connection(Diver client) => Server.Network.Server!.Connections.Single(
        connection => connection.Player?.NetId == client.Network.Client!.Player!.NetId);

    public Crab Spawn(string template = "crab", Connection? owner = null, Scene? scene = null) => Server.Peer.Run(() =>
    {
        // Any name but "crab" makes a hermit. Get finds that one as well, since HermitCrab derives
        // from Crab.
        var made = (scene ?? Server.Pool).Create(template == "crab" ? Diver.CrabTemplate : Diver.HermitTemplate);
        Server.Network.Server!.Spawn(made, owner);
        return made.Get<Crab>()!;
    });

    public void Frames(int count, double seconds = 0.05)
    {
        for (var i = 0; i < count; i++)
        {
            // Packets move first, then the peers take their turns in the order they were added,
            // the server before the clients.
            Air.Advance(seconds);
            foreach (var peer in peers) peer.Peer.Frame(seconds);
        }
    }

    public void Dispose()
    {
        // Clients go before the server they are connected to.
        foreach (var peer in Enumerable.Reverse(peers)) peer.Dispose();
    }

    Diver Add(string name, bool hasPool)
    {
        var test = new TestPeer(name);
        peers.Add(test);
        return new Diver(test, Air.Plug(), hasPool);
    }
}
