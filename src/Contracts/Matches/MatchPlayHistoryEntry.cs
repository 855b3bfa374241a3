namespace Tidehold.Model;

/// <summary>A played match with what every player did in it.</summary>
public sealed class MatchPlayHistoryEntry
{
    public MatchPlay? matchPlay;
    public List<MatchPlayUserStat>? userStats;
}
