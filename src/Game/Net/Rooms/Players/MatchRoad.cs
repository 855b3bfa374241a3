namespace Tidehold.Game.Net;

/// <summary>
/// What a client learns on its way into a match and out of it. The screens listen here, or whoever answers in their place.
/// </summary>
public sealed class MatchRoad
{
    /// <summary>Keeps what comes in before the screen that shows it has loaded.</summary>
    public MatchRoad()
    {
        OnMatchFound.Add(Remember);
        OnLoading.Add(Remember);
        OnHeroPicked.Add((hero, connID) => Picks[connID] = (hero, false));
        OnHeroConfirmed.Add((hero, connID) => Picks[connID] = (hero, true));
    }

    /// <summary>The players of the match that was found last.</summary>
    public List<BasicPlayerInfo> currentPlayerListInMatch { get; private set; } = [];

    /// <summary>The hero that each player of the own side looks at or has taken, by connection id.</summary>
    public Dictionary<string, (string Hero, bool IsConfirmed)> Picks { get; } = [];

    /// <summary>Null unless the player has come back to a hero selection.</summary>
    public ResumedSelection? Resumed { get; set; }

    /// <summary>The player's own record in that match.</summary>
    public BasicPlayerInfo? Me => currentPlayerListInMatch.Find(static player => player.connID == (TideholdNetworkManager.instance.localPlayer?.connID ?? 0));

    /// <summary>The server knows the player now.</summary>
    public readonly Callbacks OnEntered = new();

    /// <summary>The server is gone, or could not be reached; the text says why.</summary>
    public readonly Callbacks<string> OnDisconnected = new();

    /// <summary>A match with these players waits for everybody's yes.</summary>
    public readonly Callbacks<List<BasicPlayerInfo>> OnMatchFound = new();

    /// <summary>The player has come back to a match that waits for its yes, for so many more seconds.</summary>
    public readonly Callbacks<float> OnAcceptingResumed = new();

    /// <summary>A player, named by his connection id, said yes.</summary>
    public readonly Callbacks<string> OnPlayerReady = new();

    /// <summary>The match fell through or the player lost his place in it.</summary>
    public readonly Callbacks<MatchRefusal> OnRefused = new();

    public readonly Callbacks OnHeroSelection = new();

    /// <summary>A player of the own side looks at a hero: hero, connection id.</summary>
    public readonly Callbacks<string, string> OnHeroPicked = new();

    /// <summary>A player of the own side has taken a hero: hero, connection id.</summary>
    public readonly Callbacks<string, string> OnHeroConfirmed = new();

    /// <summary>The answer to a hero request.</summary>
    public readonly Callbacks<bool> OnCanSelectHero = new();

    /// <summary>The match's scene is on its way, with these players.</summary>
    public readonly Callbacks<List<BasicPlayerInfo>> OnLoading = new();

    /// <summary>The match's scene stands, and the server is about to be told.</summary>
    public readonly Callbacks OnLoaded = new();

    /// <summary>How much of the match stands, in percent.</summary>
    public readonly Callbacks<float> OnLoadingProgress = new();

    /// <summary>The player can play; true when the match has been going on without him.</summary>
    public readonly Callbacks<bool> OnMatchStarted = new();

    /// <summary>The ids of the rooms whose matches haven't ended, as asked for.</summary>
    public readonly Callbacks<List<string>> OnRoomsListed = new();

    /// <summary>The player can't watch the match that he asked for; the text says why.</summary>
    public readonly Callbacks<string> OnWatchRefused = new();

    /// <summary>A teammate asked the side to give up, so many seconds ago.</summary>
    public readonly Callbacks<float> OnSurrenderAsked = new();

    /// <summary>So many of the side have a vote, and so many of those who are still there said yes and no.</summary>
    public readonly Callbacks<int, int, int> OnSurrenderVoters = new();

    /// <summary>One more of the side has voted, by his id; true gives up.</summary>
    public readonly Callbacks<string?, bool> OnSurrenderVoted = new();

    /// <summary>The results are on the screen, and wait for the player to leave them.</summary>
    public readonly Callbacks OnResults = new();

    /// <summary>The match is over, and the player is back where he came from.</summary>
    public readonly Callbacks OnReturned = new();

    /// <summary>Whether a player is on the own side. Who has no seat sees the match as Blue does.</summary>
    public bool IsAlly(BasicPlayerInfo player) => player.fraction == (Me?.fraction ?? (byte)Fraction.Blue);

    void Remember(List<BasicPlayerInfo> players)
    {
        currentPlayerListInMatch = players;
        Picks.Clear();
        Resumed = null;
    }
}
