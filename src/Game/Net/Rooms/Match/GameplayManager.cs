namespace Tidehold.Game.Net;

/// <summary>The manager of one match: its clock, its score, its end. Every client of the match holds a replica.</summary>
public sealed partial class GameplayManager : NetComponent
{
    public enum GameState
    {
        InProgress,
        End,
    }

    public static readonly Template Template = new("GameplayManager", static made =>
    {
        made.Add<NetObject>();
        made.Add<GameplayManager>();
    });

    public GameState gameState;
    public Fraction winnerFraction = Fraction.Neutral;
    public string gameroomID = PlayerTidehold.None;

    /// <summary>Server: ticks since the match's start.</summary>
    public int gameTick;

    /// <summary>Client: the same, counted by the client itself.</summary>
    public int clientGameTick;

    /// <summary>Server: everybody who plays; heroes are spawned and scored in this order.</summary>
    public List<BasicPlayerInfo> allPlayerBasicInfo = [];

    public GameInfo? gameInfo;

    /// <summary>Server: the players are there and the match may be built.</summary>
    public bool initialized;

    public int blueAce, redAce;
    public int totalTeamFightHappen, totalBlueTeamFightHappen, totalRedTeamFightHappen;

    Engine.Timer? clientClock;

    /// <summary>Client: the manager of the match that it plays.</summary>
    public static GameplayManager? clientInstance => Local.Manager.Live();

    /// <summary>Client: the network id of the local player's controller.</summary>
    public static uint localNetID
    {
        get => Local.NetID;
        set => Local.NetID = value;
    }

    /// <summary>Client: told when the local player's side is announced anew.</summary>
    public static Callbacks<Fraction> clientOnlyOnChangeFraction => Local.OnChangeFraction;

    /// <summary>The manager of a room; null when no match of that id runs here.</summary>
    public static GameplayManager? GetGameplayByID(string gameID) =>
        Manager.gamerooms.GetValueOrDefault(gameID)?.gameplayManager.Live();

    /// <summary>The tick of an entity's match as this peer counts it; -1 where none runs.</summary>
    public static int GetGameTick(BaseEntity b) =>
        (Manager.isServer ? GetGameplayByID(b.gameRoomID)?.gameTick : clientInstance?.clientGameTick) ?? -1;

    protected override void OnCreated()
    {
        if (!Manager.isClient) return;
        Local.Manager = this;
        Local.OnChangeFraction.Clear();
    }

    /// <summary>A client that joins a running match learns its tick; -1 says that it has not begun.</summary>
    protected override void WriteState(NetWriter writer, bool isFull) => writer.Write(isCompleteInitialize ? gameTick : -1);

    protected override void ReadState(NetReader reader, bool isFull) => clientGameTick = reader.ReadInt32();

    protected override void OnClientStarted()
    {
        if (clientGameTick >= 0) StartPlay(isReturning: true);
        else clientGameTick = 0;
    }

    /// <summary>Client: counts its own ticks from now on.</summary>
    void StartPlay(bool isReturning)
    {
        FractionStructureManager.onChangeFraction.Invoke();
        Manager.road.OnMatchStarted.Invoke(isReturning);
        clientClock?.Stop();
        clientClock = Every(ConstantParameter.TickSeconds, UpdateClientTick);
    }

    void UpdateClientTick() => clientGameTick++;

    static TideholdNetworkManager Manager => TideholdNetworkManager.instance;

    static LocalMatch Local => Peer.Current.State<LocalMatch>();

    /// <summary>What a client knows of its one match.</summary>
    sealed class LocalMatch
    {
        public GameplayManager? Manager;
        public uint NetID;
        public readonly Callbacks<Fraction> OnChangeFraction = new();
    }
}
