using Tidehold.Engine.Net;
using Tidehold.Game;
using Tidehold.Game.Ui;
using Tidehold.Server;

namespace Tidehold.StandIns;

/// <summary>
/// A whole match of stand-ins in one process, in simulated time: a real server and real clients, without waiting. The
/// same seed gives the same match. It takes one thread: a client's frame is too short to be worth handing to another.
/// </summary>
public sealed class MatchSimulation : IDisposable
{
    /// <summary>A client takes one frame while the server takes so many: stand-ins think no faster.</summary>
    const int TicksAClientFrame = 4;

    readonly MemoryNetwork network;
    readonly List<StandIn> players = [];
    long frame;

    /// <param name="guests">Seats that others take, who come by <see cref="Plug"/>.</param>
    /// <param name="log">Takes the lines of all peers.</param>
    /// <param name="picksAtRandom">Otherwise the heroes are dealt in the catalogue's order, so that ten seats have all seven.</param>
    /// <param name="shown">What the first stand-in has before its eyes.</param>
    public MatchSimulation(
        GameData data, int seed, int teamSize = 5, int guests = 0, Action<LogLevel, string>? log = null, bool picksAtRandom = false, ClientData? shown = null)
    {
        network = new MemoryNetwork(seed);
        var settings = new ServerSettings { Rooms = new RoomSettings { Ticketless = true, TeamSize = teamSize } };
        Server = new GameServer(data, settings, network.Plug(), seed, Log("server"));
        if (!Server.Start()) throw new InvalidOperationException("The simulated server doesn't start.");
        var dice = new Random(seed);
        for (var i = 0; i < teamSize * 2 - guests; i++)
        {
            var name = $"stand-in {i + 1}";
            var wish = picksAtRandom ? dice.Next(1000) : i + seed;
            var player = new StandIn(name, data, wish, seed * 100 + i, network.Plug(), Log(name), shown: i == 0 ? shown : null);
            players.Add(player);
            player.Connect($"memory:{settings.Port}");
        }

        Log Log(string name) => new(name, (level, text) => log?.Invoke(level, $"{name}: {text}"));
    }

    public GameServer Server { get; }
    public IReadOnlyList<StandIn> Players => players;

    /// <summary>The match's manager, from the moment that its scene stands.</summary>
    public GameplayManager? Match => Server.Manager.gamerooms.Values.FirstOrDefault()?.gameplayManager;

    public double Now => network.Now;

    /// <summary>A transport to the server for another client.</summary>
    public ITransport Plug() => network.Plug();

    public void Frame()
    {
        ServerFrame();
        ClientFrames();
    }

    /// <summary>The first half of a frame.</summary>
    public void ServerFrame()
    {
        network.Advance(GameServer.FrameSeconds);
        Server.Frame();
    }

    /// <summary>The second half of a frame.</summary>
    public void ClientFrames()
    {
        if (++frame % TicksAClientFrame != 0) return;
        foreach (var player in players) player.Frame(TicksAClientFrame * GameServer.FrameSeconds);
    }

    /// <summary>Runs until a condition holds. False on timeout, which is in simulated seconds.</summary>
    public bool RunUntil(Func<bool> condition, double within)
    {
        for (var end = Now + within; !condition(); Frame())
            if (Now >= end) return false;
        return true;
    }

    public void Dispose()
    {
        foreach (var player in players) player.Dispose();
        Server.Dispose();
    }
}
