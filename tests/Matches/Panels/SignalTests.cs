/*
 * Checks how often a side may signal when its clients send attack alerts without restraint. Signal
 * calls the command directly as the given player, and Sides reads from the recorded RpcSendAlert
 * calls which side each accepted one was for.
 */
namespace Tidehold.Matches.Tests.Panels;

public sealed class SignalTests : IDisposable
{
    readonly TestMatch match = TestMatch.Start(players: 6);

    public void Dispose() => match.Dispose();

    [Fact]
    public void A_side_gives_one_signal_at_a_time_whatever_its_clients_send()
    {
        // Players 0 to 2 are Blue and 3 is Red. Of 200 requests one for each side gets through.
        foreach (var player in (int[])[0, 1, 2, 3]) Signal(player, times: 50);
        match.Run(0.2);
        Assert.Equal([Fraction.Blue, Fraction.Red], Sides());
        // Who gave his a moment too late is told.
        Assert.Contains("Cooling down!", match.HandsOf(match.Players[1]).Lines("alertZone"));

        match.Run(2);
        Signal(1);
        match.Run(0.2);
        Assert.Equal([Fraction.Blue, Fraction.Red, Fraction.Blue], Sides());
    }

    [Fact]
    public void Who_signals_without_end_leaves_the_buttons_to_his_team_most_of_the_time()
    {
        for (var i = 0; i < 600; i++)
        {
            Signal(0);
            match.Run(0.1);
        }
        // 600 rounds of 0.1 seconds make a minute. With 10 to 13 signals in it, one comes about
        // every five seconds, although a side that has signalled once may do so again after two.
        Assert.InRange(Sides().Length, 10, 13);
        Assert.Contains("Cooling down!", match.HandsOf(match.Players[0]).Lines("alertZone"));

        match.Run(2);
        Signal(1);
        match.Run(0.2);
        Assert.Equal(match.Match.blueHeroes[1].entityName, match.Sent.Of("RpcSendAlert")[^1].Arguments[1]);
    }

    void Signal(int player, int times = 1)
    {
        for (var i = 0; i < times; i++) match.Players[player].Do(static () => PlayerControllerTidehold.instance!.CmdAlertAttackRequest());
    }

    Fraction[] Sides() => [.. match.Sent.Of("RpcSendAlert").Select(call => (Fraction)call.Arguments[2]!)];
}
