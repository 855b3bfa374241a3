using Tidehold.Engine.Net;
using Tidehold.Game;
using Tidehold.Server;

namespace Tidehold.Dev.Fuzz;

/// <summary>
/// A real server under attack, in one process and in a time of its own. Two honest stand-ins have a room to themselves;
/// each other room pits one against an attacker, and strangers attack without a seat.
/// </summary>
public sealed class FuzzRun : IDisposable
{
    const int Strangers = 2, ClientFrames = 4;
    const double LongestStart = 40;

    // What "bounded" means: the traffic to an honest player, and the server's log.
    const double MostBytesPerSecond = 64 << 10, MostLogBytesPerMinute = 256 << 10;

    readonly MemoryNetwork air;
    readonly GameServer server;
    readonly List<StandIn> honest = [];
    readonly List<Attacker> attackers = [];
    readonly List<NetComponent> targets = [];
    readonly List<uint> netIds = [0];
    readonly List<string> names, faults = [];
    readonly List<Connection> honestConnections = [];
    long frame;

    /// <param name="seated">How many attackers play, each with the next hero of the catalogue.</param>
    public FuzzRun(GameData data, int seed, int seated)
    {
        air = new MemoryNetwork(seed);
        server = new GameServer(data, new ServerSettings { Rooms = new RoomSettings { Ticketless = true, TeamSize = 1 } }, air.Plug(), seed, LogOf("server"));
        server.Start();
        string[] heroes = [.. server.Manager.heroNames];
        names = [.. heroes, .. server.Manager.spellNames, .. data.Catalogue.Shop.Select(item => item.itemName)];
        var (random, nonsense) = (new Random(seed), new Nonsense(seed, netIds, names));

        AddHonest();
        AddHonest();
        for (var i = 0; i < seated; i++)
        {
            AddHonest();
            attackers.Add(new Attacker(server, air.Plug(), nonsense, random, heroes[(i + seed) % heroes.Length]));
            RunUntil(() => server.Manager.gamerooms.Count == i + 2);
        }
        RunUntil(() => attackers.TrueForAll(attacker => attacker.IsPlaying));
        names.AddRange(server.Manager.gamerooms.Keys);
        for (var i = 0; i < Strangers; i++) attackers.Add(new Attacker(server, air.Plug(), nonsense, random, hero: null));

        void AddHonest()
        {
            var name = $"honest {honest.Count + 1}";
            honest.Add(new StandIn(name, data, honest.Count, seed + honest.Count, air.Plug(), LogOf(name)));
            honest[^1].Connect($"memory:{server.Peer.Network.Port}");
            RunUntil(() => honest[^1].Peer.Run(() => honest[^1].Manager.localPlayer?.profile) != null);
            honestConnections.Add(server.Peer.Network.Server!.Connections.Single(one => one.UserID == honest[^1].Peer.Run(() => honest[^1].Manager.localPlayer!.userID)));
            for (var i = 0; i < 2 * ClientFrames; i++) Frame();
        }
    }

    public long Messages => attackers.Sum(attacker => attacker.Handled);
    public int Connections => attackers.Sum(attacker => attacker.Connections);
    public double Seconds => air.Now;
    public long LogBytes { get; private set; }

    /// <summary>The most that the server sent to an honest player, on average.</summary>
    public double BytesPerSecond => honestConnections.Max(connection => connection.BytesSent) / Seconds;

    /// <summary>Attacks until the server has handled so many hostile messages in all.</summary>
    public void Run(long messages)
    {
        while (Messages < messages) Frame();
    }

    /// <summary>Everything that should not have happened. An exception that a guard caught counts too.</summary>
    public IEnumerable<string> Faults()
    {
        foreach (var fault in faults.Distinct()) yield return fault;
        if (BytesPerSecond > MostBytesPerSecond) yield return $"An honest player was sent {BytesPerSecond:N0} bytes a second.";
        if (LogBytes > MostLogBytesPerMinute * Math.Ceiling(Seconds / 60)) yield return $"The log took {LogBytes:N0} bytes.";
        foreach (var (player, connection) in honest.Zip(honestConnections))
            if (connection.IsClosed && player.Peer.Run(() => GameplayManager.clientInstance?.gameState) != GameplayManager.GameState.End)
                yield return $"{player.Peer.Name} lost the connection.";
    }

    public void Dispose()
    {
        foreach (var player in honest) player.Dispose();
        server.Dispose();
    }

    void Frame()
    {
        air.Advance(GameServer.FrameSeconds);
        server.Frame();
        if (frame++ % ClientFrames == 0)
        {
            foreach (var player in honest) player.Frame(ClientFrames * GameServer.FrameSeconds);
            FindTargets();
        }
        foreach (var attacker in attackers) attacker.Frame(targets);
    }

    void FindTargets()
    {
        var spawned = server.Peer.Network.Server!.Spawned;
        if (spawned.Count == 0) return;
        targets.Clear();
        targets.AddRange(spawned.Values.SelectMany(one => one.Components));
        netIds.Clear();
        netIds.AddRange(spawned.Keys);
    }

    void RunUntil(Func<bool> condition)
    {
        for (var end = Seconds + LongestStart; !condition(); Frame())
            if (Seconds > end) throw new InvalidOperationException($"The rooms did not start. {string.Join('\n', faults)}");
    }

    Log LogOf(string peer) => new(peer, (level, text) =>
    {
        if (peer == "server") LogBytes += text.Length;
        if (level == LogLevel.Error) faults.Add($"{peer}: {text}");
    });
}
