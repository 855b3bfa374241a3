namespace Tidehold.Server;

/// <summary>The backend that a game server belongs to.</summary>
public sealed record BackendSettings
{
    public required string Url { get; init; }

    /// <summary>What the backend calls this server.</summary>
    public string Name { get; init; } = "local";

    /// <summary>The secret with which this server authenticates.</summary>
    public string? Key { get; init; }
}
