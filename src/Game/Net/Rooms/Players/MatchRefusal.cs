namespace Tidehold.Game.Net;

/// <summary>Why a player's way into a match ended.</summary>
public enum MatchRefusal
{
    /// <summary>Others did not accept: the search goes on.</summary>
    OthersDidNotAccept,
    /// <summary>The player did not accept: he leaves his party.</summary>
    DidNotAccept,
    /// <summary>Others did not come, or chose no hero.</summary>
    MatchCancelled,
    /// <summary>The match that the player comes back to no longer runs.</summary>
    MatchOver,
    /// <summary>The player chose no hero.</summary>
    NoHeroSelected,
    /// <summary>The client could not build the match's scene.</summary>
    LoadFailed,
}
