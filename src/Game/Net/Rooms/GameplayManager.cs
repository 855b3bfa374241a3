using Tidehold.Engine;
using Tidehold.Game.Simulation;

namespace Tidehold.Game.Net;

/// <summary>The manager of one match: its clock, its score, its end. Every client of the match holds a copy.</summary>
public sealed partial class GameplayManager : Component
{
    public enum GameState
    {
        InProgress,
        End,
    }

    public GameState gameState;
    public Fraction winnerFraction = Fraction.Neutral;
    public string gameroomID = "NONE";

    /// <summary>Server: steps of 0.05 s since the match's start.</summary>
    public int gameTick;

    /// <summary>Client: the same, counted by the client itself.</summary>
    public int clientGameTick;

    public int blueAce, redAce;
    public int totalTeamFightHappen, totalBlueTeamFightHappen, totalRedTeamFightHappen;

    /// <summary>Client: the manager of the match that it plays.</summary>
    public static GameplayManager? clientInstance => Local.Manager.Live();

    /// <summary>Client: the network id of the local player's controller.</summary>
    public static uint localNetID
    {
        get => Local.NetID;
        set => Local.NetID = value;
    }

    /// <summary>Client: told when the local player's side is announced anew.</summary>
    public static Action<Fraction>? clientOnlyOnChangeFraction
    {
        get => Local.OnChangeFraction;
        set => Local.OnChangeFraction = value;
    }

    /// <summary>The manager of a room; nothing when no match of that id runs here.</summary>
    public static GameplayManager? GetGameplayByID(string gameID) =>
        TideholdNetworkManager.instance.gamerooms.GetValueOrDefault(gameID)?.gameplayManager.Live();

    protected override void OnCreated()
    {
        if (!TideholdNetworkManager.instance.isClient) return;
        Local.Manager = this;
        Local.OnChangeFraction = null;
    }

    static LocalMatch Local => Peer.Current.State<LocalMatch>();

    /// <summary>What a client knows of its one match.</summary>
    sealed class LocalMatch
    {
        public GameplayManager? Manager;
        public uint NetID;
        public Action<Fraction>? OnChangeFraction;
    }
}
