namespace Tidehold.Model;

/// <summary>What has become of a friend request.</summary>
public enum TDHFriendRequestStatus
{
    Created = 101,
    Accepted = 201,
    Rejected = 301,
    Canceled = 401,
}
