using Tidehold.Model;

namespace Tidehold.Game.Backend;

/// <summary>What others do with the party, as the backend pushes it. A change of members or leader ends the search.</summary>
public sealed partial class TideholdBackEndManager
{
    Routine? learning;

    public Callbacks<InvitationData> onInvited { get; } = new();
    public Callbacks<TDHUserProfile> onUserJoined { get; } = new();

    /// <summary>Another member has left or was kicked; takes his user id.</summary>
    public Callbacks<string> onUserLeft { get; } = new();

    /// <summary>The leader has kicked the player. <see cref="onPartyEnded"/> came first.</summary>
    public Callbacks onKicked { get; } = new();

    public IEnumerator<Wait> GetInvitationData(string rawInfo)
    {
        var fields = rawInfo.Split(PartyCommands.Separator);
        return FetchInvitation(fields[1], fields.ElementAtOrDefault(2));
    }

    /// <summary>Raises the invitation if its party still exists.</summary>
    public IEnumerator<Wait> FetchInvitation(string poolID, string? inviterID) =>
        GetPoolingData(poolID, data => onInvited.Invoke(data with { inviterID = inviterID }));

    public IEnumerator<Wait> OnOtherUserJoinedParty(string poolID, string userID)
    {
        yield return Wait.For(LearnWhetherSearchEnded());
        yield return Wait.For(GetProfileOf(userID, profile =>
        {
            if (poolID == CurrentPoolingID) onUserJoined.Invoke(profile);
        }));
    }

    public IEnumerator<Wait> OnOtherUserLeavedParty(string userID)
    {
        if (userID == myUserProfile?.userID)
        {
            EndParty();
            yield break;
        }
        onUserLeft.Invoke(userID);
        yield return Wait.For(LearnWhetherSearchEnded());
    }

    public IEnumerator<Wait> OnUserKickedByLeader(string userID)
    {
        yield return Wait.For(OnOtherUserLeavedParty(userID));
        if (userID == myUserProfile?.userID) onKicked.Invoke();
    }

    public IEnumerator<Wait> OnUserChangeLeader(string userID)
    {
        CurrentPoolingLeaderID = userID;
        yield return Wait.For(LearnWhetherSearchEnded());
    }

    /// <summary>
    /// The backend has ended the search that the change met. A late event must not cancel one that began after it. However
    /// often others change the party, it asks for one at a time; the next poll makes up for the rest.
    /// </summary>
    IEnumerator<Wait> LearnWhetherSearchEnded()
    {
        PartyChanges++;
        if (learning is { HasEnded: false }) yield break;
        learning = Run(guide.Poll());
        yield return Wait.For(learning);
    }
}
