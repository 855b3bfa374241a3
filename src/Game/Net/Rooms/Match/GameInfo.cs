namespace Tidehold.Game.Net;

/// <summary>The score of a match.</summary>
public sealed class GameInfo
{
    public int blueKill;
    public int redKill;

    /// <summary>One line a player of the match; empty until that player's hero stands on the map.</summary>
    public HeroScore?[]? score;
}
