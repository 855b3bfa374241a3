using Tidehold.StandIns;

namespace Tidehold.Matches.Tests;

/// <summary>Two people and a stand-in on one side, of which two decide.</summary>
public sealed class StandInVoteTests : IDisposable
{
    readonly TestMatch match = TestMatch.Start(players: 6);

    public StandInVoteTests()
    {
        var standIn = match.Players[2];
        standIn.Do(() => standIn.Peer.Scenes.Lasting.Create("stand-in", static made => made.Add(new Voting())));
        // Moves the start back by the whole waiting time, so that the request below doesn't come
        // too early.
        foreach (var player in match.Match.allPlayers) player.timeStart -= ConstantParameter.canSurrenderInSec;
        Do(0, static me => me.CmdSurrenderRequest(Fraction.Blue));
        Vote(0, isAccept: true);
    }

    bool HasEnded => match.Match.gameState == GameplayManager.GameState.End;

    public void Dispose() => match.Dispose();

    [Fact]
    public void A_friend_who_wants_to_fight_on_is_not_outvoted()
    {
        match.Run(20);
        Assert.Single(match.Sent.Of("RpcSendAcceptedSurrender"));
        Vote(1, isAccept: false);
        match.Run(5);
        Assert.Equal([Fraction.Blue, false], Assert.Single(match.Sent.Of("RpcSendSurrenderVotedDone")).Arguments);
        Assert.False(HasEnded);
    }

    [Fact]
    public void Somebody_who_does_not_answer_is_waited_for_until_the_vote_is_about_to_end()
    {
        match.Run(39);
        Assert.False(HasEnded);
        match.Run(5);
        Assert.True(HasEnded);
    }

    [Fact]
    public void Who_has_left_is_not_waited_for()
    {
        match.Players[1].Do(match.Players[1].Manager.StopClient);
        match.Run(6);
        Assert.True(HasEnded);
    }

    [Fact]
    public void Who_comes_back_before_the_vote_is_decided_is_waited_for()
    {
        match.Players[1].Do(match.Players[1].Manager.StopClient);
        match.RunUntil(() => match.Room.teamBlue.Count == 2, within: 2);
        // Well short of the 6 seconds after which the test above finds the match ended.
        match.Run(1);
        match.Return(match.Players[1]);
        match.RunUntil(() => match.Room.teamBlue.Count == 3, within: 2);
        match.Run(20);
        Assert.False(HasEnded);
    }

    void Vote(int player, bool isAccept) => Do(player, me => me.CmdAcceptSurrender(Fraction.Blue, isAccept));

    void Do(int player, Action<PlayerControllerTidehold> what)
    {
        match.Players[player].Do(() => what(PlayerControllerTidehold.instance!));
        match.Run(0.2);
    }
}
