using Tidehold.Engine;
using Tidehold.Engine.Content;
using Tidehold.Engine.Net;
using Tidehold.Engine.Storage;
using Tidehold.Engine.Widgets;
using Tidehold.Game;
using Tidehold.Game.Net;
using Tidehold.Game.Simulation;
using Tidehold.Game.Ui.Match;

namespace Tidehold.Matches.Tests;

/// <summary>A client of a <see cref="TestMatch"/>, as a player starts it.</summary>
public sealed class TestPlayer : IDisposable
{
    static readonly Lazy<ScreenStore> screens = new(() => new ScreenStore(ContentFolder.Find()));

    readonly TestLog log;
    readonly ITransport plug;
    readonly string[] heroes;
    bool isKilled;

    internal TestPlayer(string name, GameData data, ITransport plug, ISecretStore secrets, string[] heroes)
    {
        (this.plug, this.heroes) = (plug, heroes);
        log = new TestLog(name);
        Peer = new Peer(name, log: log.Log) { Secrets = secrets };
        Manager = GamePeer.SetUp(Peer, data);
        Peer.Run(() => Peer.Network.Transport = plug);
        if (heroes.Length > 0) _ = new QuickEntry(Manager, heroes);
    }

    public Peer Peer { get; }
    public TideholdNetworkManager Manager { get; }
    public List<string> Warnings => log.Warnings;

    /// <summary>The object that stands for the player on the server.</summary>
    public PlayerTidehold Player => Manager.localPlayer!;

    /// <summary>The player's hand on his hero.</summary>
    public PlayerControllerTidehold Controller => Peer.Run(() => PlayerControllerTidehold.instance)!;

    public HeroBase Hero => Controller.hero!;

    public void Do(Action action) => Peer.Run(action);

    /// <summary>This client's copy of what another peer holds; nothing when it has none.</summary>
    public T? Copy<T>(T entity) where T : BaseEntity => Peer.Run(() => Peer.Network.Find(entity.netController!.NetId))?.Get<T>();

    /// <summary>Puts the match's interface on the screen that this client doesn't have, so that keys steer the hero.</summary>
    public void OpenInterface(GameData data) => Do(() =>
    {
        _ = new Screens(Peer, screens.Value);
        Peer.Scenes.Active.Create(MatchInterface.Template(data.Map));
    });

    /// <summary>Ends the client's process without a word to the server.</summary>
    public void Kill(MemoryNetwork air)
    {
        air.Cut(plug);
        isKilled = true;
    }

    /// <summary>Pulls the cable: the client runs on and notices after a while.</summary>
    public void Cut(MemoryNetwork air) => air.Cut(plug);

    public void ExpectError(string text) => log.ExpectError(text);

    public void Dispose()
    {
        Peer.Dispose();
        log.AssertQuiet();
    }

    internal void Frame(double seconds)
    {
        if (!isKilled) Peer.Frame(seconds);
    }

    /// <summary>Another start of the same client: it finds what this one had stored.</summary>
    internal TestPlayer Again(GameData data, ITransport plug) => new(Peer.Name, data, plug, Peer.Secrets, heroes);
}
