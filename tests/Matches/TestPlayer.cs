using Tidehold.Engine.Content;
using Tidehold.Engine.Net;
using Tidehold.Engine.Storage;
using Tidehold.Game.Ui;

namespace Tidehold.Matches.Tests;

/// <summary>A client of a <see cref="TestMatch"/>, as a player starts it, but for its window.</summary>
public sealed class TestPlayer : IDisposable
{
    static readonly ClientData shown = new(ContentFolder.Find());

    readonly TestLog log;

    /// <param name="secrets">What the player's folder keeps from one start of the game to the next.</param>
    public TestPlayer(string name, ITransport plug, ISecretStore secrets)
    {
        log = new TestLog(name);
        Peer = new Peer(name, log: log.Log) { Secrets = secrets };
        Manager = ClientPeer.SetUp(Peer, TestMatch.Data, shown);
        Do(() => Peer.Network.Transport = plug);
        Listen(Manager.road);
    }

    public Peer Peer { get; }
    public TideholdNetworkManager Manager { get; }
    public bool HasEnded { get; private set; }

    /// <summary>What the player was told on his way into matches and out of them.</summary>
    public List<string> Diary { get; } = [];

    /// <summary>The player's hand on his hero; nothing before he has one.</summary>
    public PlayerControllerTidehold? Controller => Peer.Run(() => PlayerControllerTidehold.instance);

    public HeroBase Hero => Controller!.hero!;

    public void Do(Action action) => Peer.Run(action);

    /// <summary>Asks the server for something on the way into a match.</summary>
    public void Do(Action<PlayerTidehold> action) => Peer.Run(() => action(Manager.localPlayer!));

    /// <summary>This client's copy of what the server has; nothing when it has none.</summary>
    public T? Copy<T>(T entity) where T : BaseEntity => Peer.Run(() => Peer.Network.Find(entity.netController!.NetId))?.Get<T>();

    public void ExpectError(string text) => log.ExpectError(text);

    /// <summary>Whatever errors were logged so far are meant.</summary>
    public void Forgive() => log.Forgive();

    public void Dispose()
    {
        if (HasEnded) return;
        HasEnded = true;
        Peer.Dispose();
        log.AssertQuiet();
    }

    internal void Frame(double seconds)
    {
        if (!HasEnded) Peer.Frame(seconds);
    }

    void Listen(MatchRoad road)
    {
        road.OnEntered.Add(() => Diary.Add("entered"));
        road.OnDisconnected.Add(reason => Diary.Add($"disconnected: {reason}"));
        road.OnMatchFound.Add(players => Diary.Add($"found {players.Count}"));
        road.OnPlayerReady.Add(card => Diary.Add($"ready {card}"));
        road.OnRefused.Add(why => Diary.Add(why.ToString()));
        road.OnHeroSelection.Add(() => Diary.Add("selection"));
        road.OnHeroPicked.Add((hero, card) => Diary.Add($"{card} looks at {hero}"));
        road.OnHeroConfirmed.Add((hero, card) => Diary.Add($"{card} takes {hero}"));
        road.OnCanSelectHero.Add(can => Diary.Add(can ? "granted" : "taken"));
        road.OnLoading.Add(players => Diary.Add($"loading {string.Join(", ", players.Select(player => player.currentHero))}"));
        road.OnMatchStarted.Add(isReturning => Diary.Add(isReturning ? "back" : "started"));
    }
}
