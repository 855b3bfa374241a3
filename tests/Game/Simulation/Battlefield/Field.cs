/*
 * Builds a server with the real battlefield and no players, for tests that need its waves, towers
 * and camps. The constructor starts the server, loads the game scene into an empty room and plays
 * ticks until the match reports that it is complete. From then on, time moves only through Play or
 * the peer's frames.
 */
using Tidehold.Engine.Content;
using Tidehold.Engine.Net;
using Tidehold.Game.Net;
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Tests.Simulation;

/// <summary>A match that nobody plays, from its first step on: the waves are alone on the real battlefield.</summary>
public sealed class Field : IDisposable
{
    /// <summary>
    /// Loaded on first use and then shared, so later fields don't read the content again.
    /// </summary>
    static readonly Lazy<GameData> data = new(() => new GameData(ContentFolder.Find()));

    readonly TestLog log = new("field");

    public Field()
    {
        Peer = new Peer("field", log: log.Log);
        var manager = GamePeer.SetUp(Peer, data.Value);
        Peer.Network.Transport = new MemoryNetwork().Plug();
        var room = manager.gamerooms["field"] = new Gameroom([], [], "field");
        Peer.Run(() =>
        {
            Peer.Network.StartServer();
            manager.Run(manager.LoadGameSceneLobby(room, []));
        });
        // A frame of no length lets the loading go on without match time passing; the room must
        // have its gameplay manager afterwards.
        Peer.Frame(0);
        Match = room.gameplayManager!;
        // Set by hand, as no players come in; the loop below then waits for completion.
        Match.initialized = true;
        while (!Match.isCompleteInitialize) Peer.Frame(TickSeconds);
        Ground = Match.Scene.Find<Battlefield>()!;
    }

    public Peer Peer { get; }
    public GameplayManager Match { get; }
    public Battlefield Ground { get; }

    public void Play(double seconds)
    {
        // Rounds to whole ticks, so a product just under a whole number does not lose one.
        for (var left = (int)Math.Round(seconds * TickRate); left > 0; left--) Peer.Frame(TickSeconds);
    }

    public void Dispose()
    {
        Peer.Dispose();
        log.AssertQuiet();
    }
}
