namespace Tidehold.Model;

/// <summary>A game server tells that a match came to nothing, and why.</summary>
public sealed record AbnormalMatchEndReport(string? matchID, int failureCode, string? failureReason);
