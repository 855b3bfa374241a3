namespace Tidehold.Model;

/// <summary>A player's new presence, with a free text.</summary>
public sealed record PresenceChange(TDHUserPresenceType presence, string? data);
