/*
 * Runs a server and its clients in one process over a network in memory, which moves only when
 * Frames is called. The constructor starts the server and lets in one player for each side; Spawn
 * then creates a unit on the server, and Copy finds a player's version of it by the network id.
 * Manager gives the instance of the peer in whose Run it is read, so it must be used inside one.
 * Spawn also remembers its templates, so that players who join later know them too.
 */
using Tidehold.Engine.Content;
using Tidehold.Engine.Net;
using Tidehold.Game.Net;

namespace Tidehold.Game.Tests.Net.Replication;

/// <summary>A server with units on a stage, and players of both sides who see their copies.</summary>
public sealed class Stage : IDisposable
{
    const string Scene = "Stage";

    readonly MemoryNetwork air = new();
    readonly UnitCatalogue kinds = new(ContentFolder.Find());
    readonly List<TestLog> logs = [];
    readonly List<Template> templates = [];

    public Stage()
    {
        // The server is the first in Peers: it is stepped before the players and disposed of after
        // them.
        Server = Add("server");
        Server.Run(() => Manager.settings = new RoomSettings { Ticketless = true });
        Server.Run(Server.Network.StartServer);
        Blue = Join(Fraction.Blue);
        Red = Join(Fraction.Red);
    }

    public Peer Server { get; }
    public Peer Blue { get; }
    public Peer Red { get; }

    /// <summary>Lets a player of that side in, as he would come back in the middle of a match.</summary>
    public Peer Join(Fraction side)
    {
        var player = Add(side.ToString());
        // The side is set before the client starts, so it is known when the first units arrive.
        player.Run(() => (Manager.currentFraction, Manager.viewFraction) = (side, side));
        player.Run(player.Network.StartClient);
        Frames(3);
        // The newest connection is the last one. This holds because each Join waits for its own
        // player before another can begin.
        Server.Run(() => Server.Network.Server!.Connections[^1].Place = Server.Scenes.Loaded[0]);
        Frames(2);
        return player;
    }

    /// <summary>A unit of one of the game's kinds, as every player sees it from the next frames on.</summary>
    public T Spawn<T>(string kind, Fraction side, Vector3 at = default, Action<SceneObject, T>? setUp = null) where T : LivingEntity, new()
    {
        var template = UnitTemplates.Of(kinds[kind], setUp: setUp);
        Template[] known = [template, .. kinds[kind].Shots.Keys.Select(shot => UnitTemplates.OfShot(kinds[kind], shot))];
        templates.AddRange(known);
        // Each peer needs the templates of the unit and its shots before the spawn, as a client
        // builds its copy from them.
        foreach (var peer in Peers)
            foreach (var one in known) peer.Network.Templates.Add(one);
        var unit = Server.Run(() =>
        {
            var made = Server.Scenes.Loaded[0].Create(template, at);
            var unit = made.Get<T>()!;
            // The side is set before Spawn, so the unit does not go out to the players without it.
            unit.fraction = side;
            Server.Network.Server!.Spawn(made);
            return unit;
        });
        Frames(3);
        return unit;
    }

    /// <summary>What a player holds of a unit.</summary>
    public static T Copy<T>(Peer player, T unit) where T : BaseEntity => player.Network.Find(unit.netController!.NetId)!.Get<T>()!;

    /// <summary>Has the server tell its players something about a unit.</summary>
    public void Tell(LivingEntity unit, Action<EntityNetController> what)
    {
        Server.Run(() => what(unit.netController!));
        Frames(2);
    }

    /// <summary>
    /// Each turn is 0.05 seconds, so twenty make one second. The network moves first, then the
    /// peers in the order in which they came. Zero or less does nothing.
    /// </summary>
    public void Frames(int count)
    {
        for (; count > 0; count--)
        {
            air.Advance(0.05);
            foreach (var peer in Peers) peer.Frame(0.05);
        }
    }

    public void Dispose()
    {
        foreach (var peer in Enumerable.Reverse(Peers)) peer.Dispose();
        // The logs are checked last, so an error written while the peers close fails the test as
        // well.
        foreach (var log in logs) log.AssertQuiet();
    }

    List<Peer> Peers { get; } = [];

    static TideholdNetworkManager Manager => TideholdNetworkManager.instance;

    Peer Add(string name)
    {
        logs.Add(new TestLog(name));
        var peer = new Peer(name, log: logs[^1].Log);
        var manager = TideholdNetworkManager.Create(peer);
        (manager.isServer, manager.isClient) = (name == "server", name != "server");
        peer.Run(() =>
        {
            peer.Network.Transport = air.Plug();
            peer.Network.Calls = RemoteCalls.All;
            // A late player missed the earlier calls of Spawn and gets their templates here.
            foreach (var template in templates) peer.Network.Templates.Add(template);
            peer.Scenes.Define(Scene, _ => { });
            peer.Scenes.Load(Scene);
            VisionThread.instance!.AddGame("");
        });
        peer.Frame(0);
        Peers.Add(peer);
        return peer;
    }
}
