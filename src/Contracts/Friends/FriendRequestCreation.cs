namespace Tidehold.Model;

/// <summary>Asks a player to be friends.</summary>
public sealed record FriendRequestCreation(string? toUserID);
