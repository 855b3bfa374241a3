namespace Tidehold.Model;

/// <summary>What the matchmaker knows of a match.</summary>
public sealed class MMMatchInfo
{
    public string? matchID;
    public string? gameMode;
}
