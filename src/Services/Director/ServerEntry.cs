namespace Tidehold.Services;

/// <summary>A game server that the director can give matches to, from the settings or from the fleet.</summary>
/// <param name="Address">host:port, as clients reach it.</param>
/// <param name="AllocatedAt">Null for a server of the settings.</param>
sealed record ServerEntry(string Name, string Address, int Seats, long? AllocatedAt = null);
