namespace Tidehold.Model;

/// <summary>One place on a leaderboard.</summary>
public sealed class LeaderboardEntry
{
    public string? userID;
    public int rank;
}
