namespace Tidehold.Model;

/// <summary>A friend request from one player to another.</summary>
public sealed class TDHFriendRequest
{
    public string? id;
    public string? fromUserID;
    public string? toUserID;
    public TDHFriendRequestStatus status;
}
