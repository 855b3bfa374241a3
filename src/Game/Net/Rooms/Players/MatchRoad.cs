namespace Tidehold.Game.Net;

/// <summary>
/// What a client learns on its way into a match and out of it. The screens listen here, or whoever answers in their place.
/// </summary>
public sealed class MatchRoad
{
    /// <summary>The server knows the player now.</summary>
    public Action? OnEntered;

    /// <summary>The server is gone, or could not be reached; the text says why.</summary>
    public Action<string>? OnDisconnected;

    /// <summary>A match with these players waits for everybody's yes.</summary>
    public Action<List<BasicPlayerInfo>>? OnMatchFound;

    /// <summary>A player, named by his connection id, said yes.</summary>
    public Action<string>? OnPlayerReady;

    /// <summary>The match fell through or the player lost his place in it.</summary>
    public Action<MatchRefusal>? OnRefused;

    public Action? OnHeroSelection;

    /// <summary>A player of the own side looks at a hero: hero, connection id.</summary>
    public Action<string, string>? OnHeroPicked;

    /// <summary>A player of the own side has taken a hero: hero, connection id.</summary>
    public Action<string, string>? OnHeroConfirmed;

    /// <summary>The answer to the wish for a hero.</summary>
    public Action<bool>? OnCanSelectHero;

    /// <summary>The match's scene is on its way, with these players.</summary>
    public Action<List<BasicPlayerInfo>>? OnLoading;

    /// <summary>How much of the match stands, in percent.</summary>
    public Action<float>? OnLoadingProgress;

    /// <summary>The player can play; true when the match has been going on without him.</summary>
    public Action<bool>? OnMatchStarted;

    /// <summary>The match is over, and the player is back where he came from.</summary>
    public Action? OnReturned;
}
