/*
 * Runs votes to surrender in a match of three against three, with the first three players as the
 * team that votes. PassSixMinutes moves the clocks to where a vote is allowed, Ask calls one
 * through the settings, and Boxes and Gauges read how it stands. Return has a player leave and
 * come back, to show that the vote and the wait for the next one outlast it.
 */
using Tidehold.Engine.Widgets;

namespace Tidehold.Matches.Tests.Panels;

public sealed class VoteTests : IDisposable
{
    readonly TestMatch match = TestMatch.Start(players: 6);

    public void Dispose() => match.Dispose();

    [Fact]
    public void A_vote_is_called_from_the_settings_outlasts_a_return_and_ends_the_match()
    {
        PassSixMinutes();
        Ask(Player(0));
        Assert.Equal([true, true, true, false], Enumerable.Range(0, 4).Select(index => Player(index).IsOpen("match/surrender")));
        // Who asks has thereby said yes, so he gets no buttons.
        Assert.False(Player(0).IsSeen("btnsObject"));
        Assert.Equal((3, "2 of 3 must agree"), (Boxes(Player(1)).Count(box => box.IsShown), Player(1).Text("neededVotes")));
        Assert.False(CanAsk(Player(1)));

        Player(1).Strike(Key.N);
        Return(1);
        Return(2);
        Assert.Equal(["accept", "reject"], Gauges(Player(2)));
        Assert.Equal("2 of 3 must agree", Player(2).Text("neededVotes"));
        // He voted before he left, and his return must not give him a second vote.
        Assert.False(Player(1).IsSeen("btnsObject"));
        // The second yes of three reaches the two that are needed and ends the match at once, with
        // the other side as winner.
        Player(2).Strike(Key.Y);
        match.RunUntil(() => match.Match.gameState == GameplayManager.GameState.End, within: 0.5);
        Assert.Equal(Fraction.Red, match.Match.winnerFraction);
    }

    [Fact]
    public void A_no_between_the_heros_keys_is_heard()
    {
        PassSixMinutes();
        Ask(Player(0));
        // N comes once among keys that steer the hero. It must be taken as the no, and the others
        // as no vote.
        foreach (var key in (Key[])[Key.W, Key.D, Key.Q, Key.W, Key.N, Key.A, Key.E, Key.W])
        {
            Player(1).StrikeAtOnce(key);
            match.Run(0.2);
        }
        Assert.Equal(["accept", "reject"], Gauges(Player(2)));
    }

    [Fact]
    public void The_button_waits_by_the_match_clock_and_after_a_refusal_also_for_who_comes_back()
    {
        match.Run(10);
        Return(0);
        Assert.False(CanAsk(Player(0)));
        // With the clock at 200 ticks, ten seconds have passed and the button reads "(350)
        // Surrender".
        Assert.Equal($"({360 - match.Match.gameTick / 20}) Surrender", Player(0).Text("surrenderCountdownText"), SameSecondOrNext);

        PassSixMinutes();
        Ask(Player(0));
        Player(1).Strike(Key.N);
        Player(2).Strike(Key.N);
        // Two refusals have ended the vote. The wait is still on after 30 seconds, also for a
        // player who has just returned, and over after 90.
        match.Run(30);
        Return(1);
        Assert.False(Player(1).IsOpen("match/surrender"));
        Assert.False(CanAsk(Player(1)));
        match.Run(60);
        Assert.True(CanAsk(Player(1)));

        // Compares the three digits after the bracket and allows one second, as the client's clock
        // may lag. The number must have three digits for this.
        static bool SameSecondOrNext(string? one, string? other) => Math.Abs(int.Parse(one![1..4]) - int.Parse(other![1..4])) <= 1;
    }

    [Fact]
    public void A_question_comes_first_and_a_refused_request_is_no_yes_at_the_next_vote()
    {
        PassSixMinutes();
        // Puts the server's reckoning ten seconds behind the clients' clock, so the button is open
        // but the request is refused.
        foreach (var player in match.Match.allPlayers) player.timeStart += 10;
        Player(0).Strike(Key.Escape);
        Player(0).Click("surrenderImage");
        Assert.True(Player(0).Reads("Ask your team to give up?"));
        foreach (var key in (Key[])[Key.Enter, Key.Y]) Player(0).Strike(key);
        Assert.False(Player(0).Reads("Ask your team to give up?"));
        Player(0).Strike(Key.Escape);

        Ask(Player(0));
        Assert.Empty(match.Sent.Of("RpcSendSurrenderRequest"));
        match.Run(10);
        Ask(Player(1));
        Assert.True(Player(0).IsSeen("btnsObject"));
        // The one yes is that of Player 1, who asked. The refused request of Player 0 has left no
        // vote, so he still has his buttons.
        Assert.Equal(["accept"], Gauges(Player(0)));
    }

    Hands Player(int index) => match.HandsOf(match.Players[index]);

    void Return(int index)
    {
        var again = match.Return(match.Players[index]);
        match.RunUntil(() => again.Diary.Contains("back"), within: 5);
        match.Run(0.5);
    }

    void PassSixMinutes()
    {
        // Two clocks are moved together: the start times the server judges a request by, and the
        // match tick, at 20 a second, that is sent to the clients for the button. Moving one alone
        // would make them disagree.
        foreach (var player in match.Match.allPlayers) player.timeStart -= ConstantParameter.canSurrenderInSec;
        match.Do(() => match.Match.allPlayers[0].RpcReceiveGameTick(match.Match.gameTick += ConstantParameter.canSurrenderInSec * 20));
        match.Run(0.2);
    }

    void Ask(Hands player)
    {
        player.Strike(Key.Escape);
        player.Click("surrenderImage");
        // The click before this only raises the question. The request goes out here, and Ask
        // doesn't check whether it was accepted.
        player.ClickOn("Start the vote");
        match.Run(0.3);
    }

    static bool CanAsk(Hands player)
    {
        // Expects the settings to be closed, as Escape opens them here and closes them again
        // below. The button is read in between.
        player.Strike(Key.Escape);
        var can = player.Widget<Button>("surrenderImage").IsInteractable;
        player.Strike(Key.Escape);
        return can;
    }

    /// <summary>
    /// Hidden boxes are included, so callers count the shown ones themselves.
    /// </summary>
    static IEnumerable<Widget> Boxes(Hands player) => player.Widget<Widget>("gauges").Parent!.Children;

    static IEnumerable<string> Gauges(Hands player) =>
        Boxes(player).SelectMany(gauge => gauge.Children).Where(mark => mark.IsShown).Select(mark => mark.Name);
}
