namespace Tidehold.Model;

/// <summary>One player's wish to be another's friend.</summary>
public sealed class TDHFriendRequest
{
    public string? id;
    public string? fromUserID;
    public string? toUserID;
    public TDHFriendRequestStatus status;
}
