/*
 * Plays the vote by which the blue side gives up, in a match of six clients where players 0 to 2
 * are blue and player 3 is an enemy. Call and Vote send their commands through Do, which lets the
 * match run on, so the next line can already check what the server sent. A Call opens a vote only
 * after PassSixMinutes.
 */
namespace Tidehold.Matches.Tests.Rooms;

public sealed class SurrenderTests : IDisposable
{
    readonly TestMatch match = TestMatch.Start(players: 6);

    public void Dispose() => match.Dispose();

    [Fact]
    public void A_side_gives_up_when_most_of_it_wants_to()
    {
        Call(0);
        Assert.Empty(match.Sent.Of("RpcSendSurrenderRequest"));

        PassSixMinutes();
        Call(0);
        Vote(0, true);
        // This repeated vote and the enemy's below don't count: four votes are cast, two are
        // announced.
        Vote(0, true);
        Vote(1, false);
        // Nobody votes for the enemy.
        match.Players[3].Do(static me => PlayerControllerTidehold.instance!.CmdAcceptSurrender(Fraction.Blue, true));
        match.Run(0.2);
        Assert.Equal(2, match.Sent.Of("RpcSendAcceptedSurrender").Count);
        Assert.Equal(GameplayManager.GameState.InProgress, match.Match.gameState);

        // The second yes among three players decides, although player 1 is against it.
        Vote(2, true);
        match.RunUntil(() => match.Match.gameState == GameplayManager.GameState.End, within: 0.2);
        Assert.Equal(Fraction.Red, match.Match.winnerFraction);
    }

    /// <summary>
    /// In each row yes and no add up to one more than the players, so no vote can end undecided.
    /// With four players, two no leave at most two yes, and three are needed.
    /// </summary>
    [Theory]
    [InlineData(2, 2, 1)]
    [InlineData(4, 3, 2)]
    [InlineData(5, 4, 2)]
    public void So_many_votes_decide(int players, int yes, int no) => Assert.Equal((yes, no), SurrenderVote.Needed(players));

    [Fact]
    public void A_vote_that_nobody_answers_is_a_no_and_the_next_one_has_to_wait()
    {
        PassSixMinutes();
        Call(1);
        match.Run(45.2);
        Assert.Equal([Fraction.Blue, false], Assert.Single(match.Sent.Of("RpcSendSurrenderVotedDone")).Arguments);

        Call(1);
        Assert.Single(match.Sent.Of("RpcSendSurrenderRequest"));
    }

    [Fact]
    public void The_votes_count_again_when_somebody_leaves()
    {
        PassSixMinutes();
        Call(0);
        Vote(0, true);
        match.Players[2].Do(match.Players[2].Manager.StopClient);
        // Two remain and both would have to agree, so one yes is not enough until player 1 goes
        // too.
        match.Run(1.2);
        Assert.Equal(GameplayManager.GameState.InProgress, match.Match.gameState);

        match.Players[1].Do(match.Players[1].Manager.StopClient);
        match.RunUntil(() => match.Match.gameState == GameplayManager.GameState.End, within: 1.2);
        Assert.Equal(Fraction.Red, match.Match.winnerFraction);
    }

    [Fact]
    public void Who_has_left_does_not_decide_for_those_who_play_on()
    {
        PassSixMinutes();
        Call(0);
        Vote(0, true);
        match.Players[0].Do(match.Players[0].Manager.StopClient);
        match.Run(1.2);
        // The yes of player 0 went with him: two voters remain and no vote is counted.
        Assert.Equal([Fraction.Blue, 2, 0, 0], match.Sent.Of("RpcSendSurrenderVoters")[^1].Arguments);
        match.Players[1].Do(match.Players[1].Manager.StopClient);
        match.Run(3);
        Assert.Equal(GameplayManager.GameState.InProgress, match.Match.gameState);

        Vote(2, true);
        Assert.Equal(Fraction.Red, match.Match.winnerFraction);
    }

    void PassSixMinutes()
    {
        foreach (var player in match.Match.allPlayers) player.timeStart -= ConstantParameter.canSurrenderInSec;
    }

    void Call(int player) => Do(player, static me => me.CmdSurrenderRequest(Fraction.Blue));

    void Vote(int player, bool isAccept) => Do(player, me => me.CmdAcceptSurrender(Fraction.Blue, isAccept));

    void Do(int player, Action<PlayerControllerTidehold> what)
    {
        // The instance is read inside the player's own context, because each client has its own.
        match.Players[player].Do(_ => what(PlayerControllerTidehold.instance!));
        match.Run(0.2);
    }
}
