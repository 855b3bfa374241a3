namespace Tidehold.Model;

/// <summary>A game server's report of a finished match.</summary>
public sealed record MatchEndReport(
    string? matchID,
    string? winnerTeam,
    List<MatchUserPreparation>? preparations,
    DateTime matchStartedAt,
    DateTime matchEndedAt,
    List<MatchPlayUserStat>? userStats);
