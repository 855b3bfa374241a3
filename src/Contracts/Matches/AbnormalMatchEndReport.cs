namespace Tidehold.Model;

/// <summary>A game server reports that a match ended without a result, and why.</summary>
public sealed record AbnormalMatchEndReport(string? matchID, int failureCode, string? failureReason);
