namespace Tidehold.Model;

/// <summary>What a leaderboard orders players by.</summary>
public enum LeaderboardType
{
    Overall = 0,
    Rank = 1,
    MMR = 2,
}
