namespace Tidehold.Model;

/// <summary>A game server's heartbeat: how many players are connected, and which of the matchmaker's matches it holds.</summary>
public sealed record ServerUsageReport(int numberOfConnectingClient, IReadOnlyList<string>? matchIDs = null);
