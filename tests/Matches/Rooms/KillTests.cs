/*
 * Checks what a death is worth: score, gold, banners and aces. Damage goes through the simulation
 * inside match.Do or match.Kill, and the results are read from gameInfo, from the heroes' gold and
 * from match.Sent. Score lines are ordered by place in the room, so with six players 0 to 2 are
 * blue and 3 to 5 red.
 */
namespace Tidehold.Matches.Tests.Rooms;

public sealed class KillTests
{
    [Fact]
    public void A_kill_is_scored_announced_and_paid_and_helpers_get_their_share()
    {
        using var match = TestMatch.Start(players: 6);
        var (killer, helper, victim) = (match.Match.blueHeroes[1], match.Match.blueHeroes[0], match.Red);
        var gold = (killer.Gold, helper.Gold);

        match.Do(() => helper.PhysicalDamageCalculation(0, 10, helper, victim, DamageType.Normal_True_Physical_Damage));
        match.Kill(killer, victim);

        Assert.Equal((300 + ConstantParameter.lastHitGoldBonus, 75), (killer.Gold - gold.Item1, helper.Gold - gold.Item2));
        var score = match.Match.gameInfo!;
        Assert.Equal((1, 0), (score.blueKill, score.redKill));
        Assert.Equal([(0, 0, 1), (1, 0, 0), (0, 0, 0), (0, 1, 0), (0, 0, 0), (0, 0, 0)], score.score!.Select(line => (line!.kill, line.death, line.assist)));
        var banner = Assert.Single(match.Sent.Of("RpcSendBannerHeroKill"));
        Assert.Equal([killer.entityName, victim.entityName, 0, 1, new[] { helper.entityName }, "Kill"], banner.Arguments);
    }

    [Fact]
    public void Who_falls_to_a_tower_counts_for_the_enemy_but_pays_nobody()
    {
        using var match = TestMatch.Start();
        var gold = match.Blue.Gold;

        // The Nexus does the killing here, so the side gets its point while its hero gets neither
        // kill nor gold.
        match.Kill(match.Match.blueNexus!, match.Red);

        Assert.Equal(1, match.Match.gameInfo!.blueKill);
        Assert.Equal((0, gold), (match.Match.gameInfo.score![0]!.kill, match.Blue.Gold));
        Assert.Single(match.Sent.Of("RpcSendBannerKill"));
    }

    [Fact]
    public void A_side_that_lies_dead_gave_an_ace()
    {
        using var match = TestMatch.Start(players: 6);

        foreach (var hero in match.Match.redHeroes)
        {
            // Looked at before each of the three kills: with one or two dead there is no ace yet.
            Assert.Equal(0, match.Match.blueAce);
            match.Kill(match.Blue, hero);
        }

        Assert.Equal((1, 0), (match.Match.blueAce, match.Match.redAce));
        Assert.Equal([0], Assert.Single(match.Sent.Of("RpcSendBannerAce")).Arguments);
    }
}
