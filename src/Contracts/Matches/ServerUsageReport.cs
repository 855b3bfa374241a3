namespace Tidehold.Model;

/// <summary>How many players are connected to a game server.</summary>
public sealed record ServerUsageReport(int numberOfConnectingClient);
