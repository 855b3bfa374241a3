namespace Tidehold.Model;

/// <summary>A game server uses up the pass that a client showed. A retry carries the same entry id and gets the same answer.</summary>
public sealed record PassRedemption(string? pass, string? entryID);
