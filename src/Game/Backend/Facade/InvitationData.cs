using Tidehold.Model;

namespace Tidehold.Game.Backend;

/// <summary>A party with its members' profiles, as a player sees it when he is invited or has joined.</summary>
/// <param name="poolProfiles">In the pool's order, without those that could not be fetched.</param>
public sealed record InvitationData(string poolID, MMTicketPooling poolData, List<TDHUserProfile> poolProfiles)
{
    /// <summary>The friend who invites; null if the backend didn't name him.</summary>
    public string? inviterID { get; init; }

    /// <summary>The profile of the friend who invites, or else the leader's.</summary>
    public TDHUserProfile? invitedProfile =>
        poolProfiles.Find(profile => profile.userID == inviterID) ?? poolProfiles.Find(profile => profile.userID == poolData.GetLeaderUserID());
}
