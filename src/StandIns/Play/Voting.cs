namespace Tidehold.StandIns;

/// <summary>Leaves a surrender to the people of the side: it waits for them, and agrees if nobody said no.</summary>
public sealed class Voting : Component
{
    /// <summary>Who hasn't voted this long after the question is no longer waited for: the vote is about to end.</summary>
    const float LongestWait = ConstantParameter.surrenderWaitingSec - 5;

    const double LongestHesitation = 3;

    int voters, yes, no;
    bool isUndecided;

    /// <summary>Tells other stand-ins from people, by their ids.</summary>
    public Func<string?, bool> IsStandIn { get; set; } = static _ => false;

    static TideholdNetworkManager Manager => TideholdNetworkManager.instance;

    protected override void OnCreated()
    {
        Listen(Manager.road.OnSurrenderVoters, (players, accepted, rejected) =>
        {
            (voters, yes, no) = (players, accepted, rejected);
            DecideAfterPeople();
        });
        Listen(Manager.road.OnSurrenderAsked, () =>
        {
            isUndecided = true;
            After(LongestWait, Decide);
        });
        Listen(Manager.road.OnSurrenderVoted, isAccepted =>
        {
            if (isAccepted) yes++;
            else no++;
            DecideAfterPeople();
        });
    }

    void DecideAfterPeople()
    {
        var standIns = Manager.road.currentPlayerListInMatch.Count(player =>
            player.fraction == (byte)Manager.currentFraction && (player.userID == Manager.localPlayer?.userID || IsStandIn(player.userID)));
        if (yes + no >= voters - standIns) Decide();
    }

    void Decide()
    {
        if (!isUndecided) return;
        isUndecided = false;
        After(1 + Peer.Random.NextDouble() * LongestHesitation, Vote);
    }

    void Vote() => PlayerControllerTidehold.instance?.CmdAcceptSurrender(Manager.currentFraction, isAccept: no == 0);
}
