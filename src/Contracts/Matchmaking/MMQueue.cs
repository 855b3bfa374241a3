namespace Tidehold.Model;

/// <summary>Those who wait for a match in one mode.</summary>
/// <param name="seats">The players of a whole match.</param>
/// <param name="waitedSeconds">Of the one who has waited longest.</param>
public sealed record MMQueue(string gameMode, int players, int seats, double waitedSeconds);
