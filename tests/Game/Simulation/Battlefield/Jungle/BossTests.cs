/*
 * Tests the boss's attack cycle, its reset and its rewards, and the mini boss that fights down a
 * lane. Monsters and heroes come from a Jungle, which is made anew for each test and plays on a
 * real Field. The expected damage, health and tick counts are exact, so a change to the boss's
 * timing or numbers shows up here.
 */
using Tidehold.Engine.Net;
using static Tidehold.Game.Simulation.ConstantParameter;
using static Tidehold.Game.Simulation.JungleCampSpawner;

namespace Tidehold.Game.Tests.Simulation;

public sealed class BossTests : IDisposable
{
    readonly Jungle jungle = new();

    public void Dispose() => jungle.Dispose();

    [Fact]
    public void Its_cycle_is_a_spike_eight_blasts_and_five_bites()
    {
        var boss = jungle.Monster<Boss>(JungleType.Boss);
        var hero = jungle.HeroBefore(boss, 4);
        // Taken before the first blow, so that the opening spike is in the list.
        var hits = jungle.Hits(hero);
        jungle.Hit(hero, boss);
        jungle.Play(1.2);
        Assert.True(hero.isKnockUp);
        jungle.Play(15.7);

        // Fifteen hits: index 0 is the spike, 1 to 8 the blasts, 9 to 13 the bites, and 14 the
        // spike that opens the next cycle.
        Assert.Equal([2350, .. Enumerable.Repeat(1465, 8), .. Enumerable.Repeat(1350, 5), 2350], hits.Select(hit => (int)hit.Damage));
        // Eight blasts have seven gaps of 10 ticks, which makes 70. From spike to spike it is 311
        // ticks, or 15.55 s.
        Assert.Equal((70, 311), (hits[8].Tick - hits[1].Tick, hits[^1].Tick - hits[0].Tick));
        Assert.Single(jungle.Sent.Of("TargetSendScreenShake"));
        Assert.Equal(boss.campPosition, boss.Object.Position);
    }

    [Fact]
    public void Three_seconds_out_of_reach_in_all_reset_it_and_it_heals_a_tenth_a_second()
    {
        var boss = jungle.Monster<Boss>(JungleType.Boss);
        var hero = jungle.HeroBefore(boss, 7);
        var (near, far) = (hero.Object.Position, jungle.Camp(JungleType.Bear).Object.Position);
        jungle.Put(hero, far);
        // Leaves the boss at 67,500, half of its health, so there is room to see it heal.
        jungle.Hit(hero, boss, 67_500);
        jungle.Play(2);
        jungle.Put(hero, near);
        jungle.Play(0.5);
        jungle.Put(hero, far);
        jungle.Play(1);
        // The hero was away for 2 s and then 1 s. The half second in reach did not set the count
        // back, and at exactly 3 s the boss still holds its target.
        Assert.Same(hero, boss.attackTarget);
        jungle.Play(0.05);
        // The first tenth comes with the reset: 67,500 + 13,500 = 81,000. A second later another
        // 13,500 makes 94,500.
        Assert.Equal((null, 0, 81_000), (boss.attackTarget, boss.attackTickCounter, boss.Health));
        jungle.Play(1);
        Assert.Equal(94_500, boss.Health);
    }

    [Fact]
    public void Its_killer_may_summon_also_after_a_second_kill_and_its_ring_ends_with_it()
    {
        var boss = jungle.Monster<Boss>(JungleType.Boss);
        var hero = jungle.HeroBefore(boss, 7);
        jungle.Kill(hero, boss);
        jungle.Kill(hero, jungle.Monster<Boss>(JungleType.Boss));

        Assert.True(hero.Holds(BuffID_MiniBossBuff));
        Assert.Equal([true], jungle.Sent.Last("TargetSendCanUseMiniboss")!.Arguments);
        Assert.Equal(2, jungle.Sent.Of("RpcDestroyBossAoeVfx").Count);
        // Each kill gives 2000 gold and the last-hit bonus.
        Assert.Equal((2, 4000 + 2 * lastHitGoldBonus), (hero.bossKill, hero.Gold));
    }

    [Theory]
    [InlineData(LaneType.Top)]
    [InlineData(LaneType.Middle)]
    [InlineData(LaneType.Bottom)]
    public void The_mini_boss_stuns_where_it_lands_and_breaks_its_lane_down_to_the_nexus(LaneType lane)
    {
        var towers = jungle.Field.Ground.Red.TowerManagers[(int)lane].towers;
        // The factor -0.2 goes beyond the outer tower, away from the next one, so the landing
        // point lies on the side from which the lane is attacked.
        var (outer, landing) = (towers[^1], Vector3.Lerp(towers[^1].Object.Position, towers[^2].Object.Position, -0.2f));
        // Keeps only that direction and sets the distance to 4.5, however far apart the lane's
        // towers stand.
        landing = outer.Object.Position + Vector3.Normalize(landing - outer.Object.Position) * 4.5f;
        var (summoner, victim) = (jungle.Hero(Fraction.Blue, jungle.Camp(JungleType.Bear).Object.Position), jungle.Hero(Fraction.Red, landing));
        MiniBoss miniBoss = null!;
        jungle.Run(() =>
        {
            miniBoss = summoner.Spawn<MiniBoss>(jungle.Field.Peer.Network.Templates.Find(MiniBossPrefabPath)!, summoner.Object.Position, made => made.fraction = Fraction.Blue);
            miniBoss.StartSpawnMiniBoss(summoner.Object.Position, landing, 1);
        });
        jungle.Play(1.2);
        Assert.True(outer.isStunning && victim.isKnockUp);
        Assert.Equal((3000, 97_000), (outer.Health, victim.Health));

        // Makes it strong enough to reach the nexus within the 120 s allowed below.
        miniBoss.normalStats[StatsType.health] = miniBoss.normalStats[StatsType.maxHealth] = 1_000_000;
        miniBoss.normalStats[StatsType.physicalDamage] = 3000;
        jungle.Play(4);
        jungle.Run(() =>
        {
            foreach (var hero in (HeroBase[])[summoner, victim]) hero.Warp(miniBoss.Object.Position);
            // A red hero hurts the summoner right beside the mini boss, which must still not turn
            // on a hero.
            victim.DealPhysical(summoner, percent: 0, flat: 10, DamageType.Normal_Physical_Damage);
        });
        Assert.False(miniBoss.attackTarget is HeroBase);
        // Unchanged since the landing, so the mini boss has not struck him.
        Assert.Equal(97_000, victim.Health);
        jungle.PlayUntil(() => jungle.Field.Match.redNexus!.IsDead, 120);
        // Fallen towers leave the list, so an empty one means that the whole lane is broken.
        Assert.Empty(towers);
    }
}
