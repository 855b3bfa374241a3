using Tidehold.Engine.Views;
using Tidehold.Game.Catalogue;
using Tidehold.Model;

namespace Tidehold.Game.Net;

/// <summary>The peer's role in the game: server or client, the rooms it holds or the match it is in.</summary>
public sealed partial class TideholdNetworkManager : Component, IUpdated
{
    const float SecondsBetweenReports = 5;

    Fraction _viewFraction = Fraction.Blue;
    float fiveSecondTick = SecondsBetweenReports;
    Action[]? duties;

    /// <summary>The one manager of the running peer.</summary>
    public static TideholdNetworkManager instance => Peer.Current.Find<TideholdNetworkManager>() ?? throw new InvalidOperationException(
        $"{Peer.Current.Name} has no network manager: start it with TideholdNetworkManager.Create(peer).");

    public bool isServer;

    /// <summary>Stays set once the peer has been a client.</summary>
    public bool isClient;

    public NetworkStatus status;

    /// <summary>Client: the side of the local player.</summary>
    public Fraction currentFraction = Fraction.Blue;

    /// <summary>Client: the side through whose eyes the match is shown.</summary>
    public Fraction viewFraction
    {
        get => _viewFraction;
        set
        {
            _viewFraction = value;
            OnViewFractionChanged.Invoke(value);
        }
    }

    public readonly Callbacks<Fraction> OnViewFractionChanged = new();

    /// <summary>Client: only watches the match.</summary>
    public bool isSpectating;

    /// <summary>Client: the match of this connection has ended, so losing the server is no news for the player.</summary>
    public bool isMatchOver;

    /// <summary>Server: the connected players by connection id.</summary>
    public Dictionary<int, PlayerTidehold> players { get; } = [];

    public int PlayerCount => players.Count;

    public Dictionary<string, TDHUserProfile> allPlayerProfile { get; } = [];

    /// <summary>Server: answers what only the backend knows.</summary>
    public IRoomBackend backend { get; set; } = null!;

    public RoomSettings settings { get; set; } = new();

    /// <summary>Heroes, items and spells as content describes them.</summary>
    public GameCatalogue catalogue = null!;

    /// <summary>Server: the ladder that matches move players on.</summary>
    public RankSpriteData ranks { get; set; } = null!;

    /// <summary>Server: the heroes that can be played.</summary>
    public IReadOnlySet<string> heroNames { get; set; } = new HashSet<string>();

    /// <summary>Server: the battle spells that can be chosen.</summary>
    public IReadOnlySet<string> spellNames { get; set; } = new HashSet<string>();

    /// <summary>Client: tells the screens how the way into a match goes.</summary>
    public MatchRoad road { get; } = new();

    /// <summary>Client: the room that the player is in.</summary>
    public string? currentGameroom;

    public readonly Callbacks onConnectedToGameroomCallback = new();

    /// <summary>Client: the running rooms that the server last named.</summary>
    public List<string> available_gameroomIDs = [];

    /// <summary>Client: the match's scene is on its way.</summary>
    public bool isLoadingGameScene;

    /// <summary>Puts the manager and what lives as long as it into a peer that is about to start.</summary>
    public static TideholdNetworkManager Create(Peer peer) => peer.Run(() =>
    {
        var manager = new TideholdNetworkManager();
        peer.Scenes.Lasting.Create("NetworkManager", made =>
        {
            made.Add(manager);
            made.Add<ThreadInvoker>();
            made.Add<VisionThread>();
        });
        return manager;
    });

    public void Update()
    {
        if (!isServer) return;
        foreach (var duty in duties ??= [MatchMaking, GameRoomManager]) Peer.Guard(duty);
        fiveSecondTick -= Peer.Clock.Delta;
        if (fiveSecondTick > 0) return;
        fiveSecondTick = SecondsBetweenReports;
        ReportTeams();
        DisconnectLingerers();
        ForgetLeavers();
    }

    /// <summary>Client: whose something is on the player's screen. Those who only watch see it as Blue does.</summary>
    public ViewSide SideOf(Fraction fraction) => fraction switch
    {
        Fraction.Blue => currentFraction == Fraction.Red ? ViewSide.Enemy : ViewSide.Own,
        Fraction.Red => currentFraction == Fraction.Red ? ViewSide.Own : ViewSide.Enemy,
        _ => ViewSide.Neutral,
    };

    public bool IsSpectator() => viewFraction == Fraction.Spectator;

    protected override void OnCreated()
    {
        if (!Peer.Claim(this))
        {
            Object.Remove();
            return;
        }
        backend = new LocalRoomBackend(Peer.Log);
        FollowNetwork();
    }

    protected override void OnDestroyed() => isServer = false;
}
