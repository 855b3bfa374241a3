namespace Tidehold.StandIns;

/// <summary>Leaves a surrender to the people of the side: it waits for them, and agrees if nobody said no.</summary>
public sealed class Voting : Component
{
    /// <summary>Who hasn't voted this long after the question is no longer waited for: the vote is about to end.</summary>
    const float LongestWait = ConstantParameter.surrenderWaitingSec - 5;

    const float LongestHesitation = 3;

    /// <summary>Who has voted, by their ids.</summary>
    readonly HashSet<string?> voted = [];

    int voters, yes, no;

    /// <summary>Tells the other stand-ins that are in the match from people, by their ids.</summary>
    public Func<string?, bool> IsStandIn { get; set; } = static _ => false;

    static TideholdNetworkManager Manager => TideholdNetworkManager.instance;

    protected override void OnCreated()
    {
        Listen(Manager.road.OnSurrenderVoters, (players, accepted, rejected) => (voters, yes, no) = (players, accepted, rejected));
        Listen(Manager.road.OnSurrenderVoted, (userID, isAccepted) =>
        {
            voted.Add(userID);
            if (isAccepted) yes++;
            else no++;
        });
        Listen(Manager.road.OnSurrenderAsked, age =>
        {
            voted.Clear();
            Run(Answer(LongestWait - age));
        });
    }

    IEnumerator<Wait> Answer(float longestWait)
    {
        var end = Peer.Clock.Now + longestWait;
        do
        {
            yield return Wait.Until(() => HavePeopleVoted() || Peer.Clock.Now >= end);
            yield return Wait.Seconds(1 + Peer.Random.NextSingle() * LongestHesitation);
        }
        // Somebody may have come back meanwhile.
        while (!HavePeopleVoted() && Peer.Clock.Now < end);
        PlayerControllerTidehold.instance?.CmdAcceptSurrender(Manager.currentFraction, isAccept: no == 0);
    }

    /// <summary>Nobody is left but stand-ins.</summary>
    bool HavePeopleVoted()
    {
        var undecided = Manager.road.currentPlayerListInMatch.Count(player =>
            player.fraction == (byte)Manager.currentFraction && !voted.Contains(player.userID) && (player.userID == Manager.localPlayer?.userID || IsStandIn(player.userID)));
        return yes + no >= voters - undecided;
    }
}
