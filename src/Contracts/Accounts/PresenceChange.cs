namespace Tidehold.Model;

/// <summary>A player tells where they are now, with a free text.</summary>
public sealed record PresenceChange(TDHUserPresenceType presence, string? data);
