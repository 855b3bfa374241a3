/*
 * Covers how a match is decided and what follows: the winner, the messages to the players, the
 * report to the backend and the removal of the room. The tests destroy or damage a Nexus, or name
 * the winner directly, inside match.Do and then run the clock until the server has reacted. What
 * the server sent is read back from match.Sent, and what it reported from a FakeBackend.
 */
namespace Tidehold.Matches.Tests.Rooms;

public sealed class EndOfMatchTests
{
    [Fact]
    public void Who_gives_up_loses_and_everybody_leaves_to_play_again()
    {
        using var match = TestMatch.Start();

        match.Do(() => match.Match.OnDestroyNexus(Fraction.Red));
        match.RunUntil(() => match.Match.gameState == GameplayManager.GameState.End, within: 0.2);
        Assert.Equal(Fraction.Blue, match.Match.winnerFraction);
        // Taken once the state is End; finding the same number after the room has gone shows that
        // the simulation stood still in between.
        var tick = match.Match.gameTick;
        match.RunUntil(() => match.Manager.gamerooms.Count == 0, within: 11);

        Assert.Equal(tick, match.Match.gameTick);
        Assert.Equal(2, match.Sent.Of("TargetSendOpenMatchResult").Count);
        Assert.Empty(match.Server.Peer.Scenes.Loaded);
        match.LeaveResults();
        foreach (var player in match.Players) player.Do(player.Manager.Play);
        match.RunUntil(() => match.Manager.gamerooms.Count == 1, within: 1);
    }

    [Theory]
    [InlineData(Fraction.Red, "RedTeam")]
    [InlineData(Fraction.Neutral, "NONE_MatchAbort")]
    public void The_report_names_the_winner(Fraction winner, string name)
    {
        using var match = TestMatch.Start();
        var backend = new FakeBackend();
        // Set before the winner is, because the report goes to whichever backend the manager holds
        // by then.
        match.Manager.backend = backend;

        match.Do(() => match.Match.SetWinnerFraction(winner));
        match.Run(0.2);

        Assert.Equal([name], backend.Winners);
    }

    [Fact]
    public void Only_the_first_Nexus_that_falls_decides()
    {
        using var match = TestMatch.Start();

        // Both reach zero in the same step, so neither has a head start. One camera call and two
        // winner messages, one for each player, show that the second fall started no second
        // ending.
        match.Do(() => (match.Match.redNexus!.Health, match.Match.blueNexus!.Health) = (0, 0));
        match.Run(0.2);

        Assert.Single(match.Sent.Of("RpcSetAllCameraSeeNexus"));
        Assert.Equal(2, match.Sent.Of("TargetSendOnEndGameWinner").Count);
    }

    [Fact]
    public void A_Nexus_can_be_hurt_once_a_lane_of_its_side_has_fallen()
    {
        using var match = TestMatch.Start();
        var (blue, red) = (match.Match.blueNexus!, match.Match.redNexus!);
        var lane = match.Match.Scene.Find<Battlefield>()!.Red.TowerManagers[1];
        match.Run(1);
        Assert.True(blue.Holds(ConstantParameter.BuffID_Immortal) && red.Holds(ConstantParameter.BuffID_Immortal));

        // Fallen towers leave lane.towers, so the loop walks a copy, from the last in the list to
        // the first. The pause after each blow lets the server deal with one loss before the next.
        foreach (var tower in Enumerable.Reverse(lane.towers).ToArray())
        {
            match.Do(() => match.Blue.PhysicalDamageCalculation(0, 1e9f, match.Blue, tower, DamageType.Normal_Physical_Damage));
            match.Run(0.2);
        }

        Assert.Empty(lane.towers);
        Assert.True(blue.Holds(ConstantParameter.BuffID_Immortal));
        Assert.False(red.Holds(ConstantParameter.BuffID_Immortal));
        Assert.Equal([0], Assert.Single(match.Sent.Of("RpcSuperMinionNotification")).Arguments);
        Assert.Equal(3, match.Sent.Of("RpcTowerDestroyNotification").Count);
    }
}
