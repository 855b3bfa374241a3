namespace Tidehold.Model;

/// <summary>A log-in with the player's name.</summary>
public sealed record UsernameLogin(string? username, string? password);
