namespace Tidehold.Game.Ui.Match;

/// <summary>What the server told of the match that ended, and the way back from it.</summary>
public sealed class MatchResultManager : Component
{
    /// <summary>A player of the own side.</summary>
    /// <param name="DamageTaken">The most that one of the side took, in percent of all; this player did if <paramref name="IsMostDamageTaken"/>.</param>
    public sealed record PlayerResult(bool IsMostDamageTaken, string HeroName, string? PlayerName, float DamageTaken, string? UserID);

    public bool isWin;
    public string endDate = "", endTime = "";
    public int gameTick;

    /// <summary>The player's rank value before the match.</summary>
    public int mmr = 1;

    public static MatchResultManager? instance => Peer.Current.Find<MatchResultManager>();

    /// <summary>The own side, its most valuable player first.</summary>
    public List<PlayerResult> Players { get; } = [];

    public void OnSetMVPPlayerResult(PlayerResult result) => Players.Insert(0, result);

    public void OnSetPlayerResult(PlayerResult result) => Players.Add(result);

    public void OnCalculateRankByMMR(int mmr) => this.mmr = Math.Max(mmr, 1);

    /// <summary>The match's scene closes, and the player is back where he came from.</summary>
    public void OnOpenMatchResult()
    {
        var manager = TideholdNetworkManager.instance;
        manager.StopClient();
        Peer.Scenes.Load(SceneNames.MainMenu);
        manager.road.OnReturned.Invoke();
    }

    protected override void OnCreated() => Peer.Install(this);
}
