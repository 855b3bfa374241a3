namespace Tidehold.Model;

/// <summary>The sides as tickets and reports name them.</summary>
public static class TeamNames
{
    public const string Blue = "BlueTeam", Red = "RedTeam";

    /// <summary>The winner of a match that was aborted.</summary>
    public const string None = "NONE_MatchAbort";
}
