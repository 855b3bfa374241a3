/*
 * Wraps one Peer for the room tests and records what happens to it: the match road's events go
 * into a diary, log warnings and errors into lists. Construction goes from the peer with its
 * secrets through the game's set-up and the transport to the event handlers. After that, tests act
 * through Do or Peer.Run and read the diary. Disposal fails the test if an error was logged that
 * ExpectError did not clear.
 */
using Tidehold.Engine;
using Tidehold.Engine.Content;
using Tidehold.Engine.Net;
using Tidehold.Engine.Storage;
using Tidehold.Game.Net;

namespace Tidehold.Game.Tests.Rooms;

/// <summary>The server or one client of a <see cref="RoomServer"/>, with a diary of what it was told.</summary>
public sealed class RoomPeer : IDisposable
{
    /// <summary>
    /// Static, so the content folder is read once and the peers share the result.
    /// </summary>
    static readonly GameData data = new(ContentFolder.Find());

    readonly List<string> errors = [];

    /// <param name="secrets">What the player's folder keeps from one start of the game to the next.</param>
    public RoomPeer(string name, ITransport plug, ISecretStore? secrets = null)
    {
        // The lists are field and property initialisers, so they exist before this callback can be
        // called.
        Peer = new Peer(name, log: new Log(name, (level, text) =>
        {
            if (level == LogLevel.Error) errors.Add(text);
            else if (level == LogLevel.Warning) Warnings.Add(text);
        }))
        { Secrets = secrets ?? new MemorySecretStore() };
        Manager = GamePeer.SetUp(Peer, data);
        Peer.Run(() => Peer.Network.Transport = plug);
        Listen(Manager.road);
    }

    public Peer Peer { get; }
    public TideholdNetworkManager Manager { get; }
    public List<string> Diary { get; } = [];
    public List<string> Warnings { get; } = [];

    /// <summary>
    /// Null until the client has its local player, so use it only after joining.
    /// </summary>
    public PlayerTidehold Player => Manager.localPlayer!;

    public void Do(Action<PlayerTidehold> action) => Peer.Run(() => action(Player));

    public void ExpectError(string text)
    {
        Assert.Contains(errors, error => error.Contains(text));
        // Drops the other collected errors too, not just the matching one.
        errors.Clear();
    }

    public void Dispose()
    {
        // The peer goes first, so that errors logged while it shuts down count as well.
        Peer.Dispose();
        Assert.Empty(errors);
    }

    /// <summary>
    /// Entries stand in the order of the events, and tests compare their exact wording, such as
    /// "selection".
    /// </summary>
    void Listen(MatchRoad road)
    {
        road.OnEntered += () => Diary.Add("entered");
        road.OnDisconnected += reason => Diary.Add($"disconnected: {reason}");
        road.OnMatchFound += players => Diary.Add($"found {players.Count}");
        road.OnPlayerReady += card => Diary.Add($"ready {card}");
        road.OnRefused += why => Diary.Add(why.ToString());
        road.OnHeroSelection += () => Diary.Add("selection");
        road.OnHeroPicked += (hero, card) => Diary.Add($"{card} looks at {hero}");
        road.OnHeroConfirmed += (hero, card) => Diary.Add($"{card} takes {hero}");
        road.OnCanSelectHero += can => Diary.Add(can ? "granted" : "taken");
        road.OnLoading += players => Diary.Add($"loading {string.Join(", ", players.Select(player => player.currentHero))}");
        road.OnMatchStarted += () => Diary.Add("started");
    }
}
