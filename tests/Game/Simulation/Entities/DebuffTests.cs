/*
 * Checks how timed effects on units start, stack, run out and cut each other short. A test places
 * units in the arena, adds effects inside arena.Run, moves time on with arena.Step, then compares
 * the units' state or the calls recorded in arena.Sent with what is expected. Durations are
 * counted in steps, so the numbers given to the effects and to Step can be compared directly.
 * xUnit builds a new instance for each case, so no units or recorded calls carry over, and Dispose
 * releases the arena afterwards.
 */
using static Tidehold.Game.Simulation.ConstantParameter;
using static Tidehold.Game.Simulation.StatsType;

namespace Tidehold.Game.Tests.Simulation.Entities;

public sealed class DebuffTests : IDisposable
{
    readonly Arena arena = new();

    /// <summary>
    /// Resistance takes its percentage off the duration: 25 turns 40 steps into 30. At 95 that
    /// would leave 2 steps, yet 8 are expected, a fifth of 40, so the cut stops at 80 percent.
    /// </summary>
    [Theory]
    [InlineData(0, 40)]
    [InlineData(25, 30)]
    [InlineData(95, 8)]
    public void Resistance_shortens_a_slow(float resistant, int steps)
    {
        var hero = arena.Hero(Fraction.Blue, stats: [(resistance, resistant)]);
        arena.Run(() => hero.AddUniqueBuff(new MoveSpeedBuff(1001, hero, 0, -30, 40)));

        Assert.Equal(steps, ((DurationBuff)hero.GetBuffByID(1001)!).durationTick);
        Assert.Equal("Slow down", arena.Sent.Last("TargetSendTextAlert")!.Arguments[0]);
        // The same speed is expected in all three cases: resistance shortens the slow but does not
        // weaken it, and the full 30 percent still comes off.
        Assert.Equal(0.7f * 5.5f, hero.agent!.Speed, 0.001f);
    }

    [Fact]
    public void The_oldest_heal_reduction_sets_how_low_healing_can_fall()
    {
        var hero = arena.Hero(Fraction.Blue);
        var rates = new List<float>();
        arena.Run(() =>
        {
            // The order of these two calls matters. While both are on, neither their sum of -130
            // nor the stronger -70 counts; the rate stays at 0.4, which the -60 added first
            // allows. Once that is removed the rate drops to 0.3, and with both gone it returns to
            // 1.
            hero.AddUniqueBuff(new HealthRegenBuff(BuffID_ReduceHealthRegenDebuff60, hero, -60, 100));
            hero.AddUniqueBuff(new HealthRegenBuff(BuffID_ReduceHealthRegenDebuff70, hero, -70, 100));
            rates.Add(hero.GetCalculatedStats(healingRate));
            hero.RemoveBuff(BuffID_ReduceHealthRegenDebuff60);
            rates.Add(hero.GetCalculatedStats(healingRate));
            hero.RemoveBuff(BuffID_ReduceHealthRegenDebuff70);
            rates.Add(hero.GetCalculatedStats(healingRate));
        });

        Assert.Equal([0.4f, 0.3f, 1], rates.Select(rate => MathF.Round(rate, 3)));
        // Two additions and two removals make four changes but three messages, and false comes
        // last, so clients are not told that healing is normal while a reduction remains.
        Assert.Equal([true, true, false], arena.Sent.Of("RpcSendHealReductionStatus").Select(call => (bool)call.Arguments[0]!));
    }

    [Fact]
    public void Shields_share_one_pool_and_end_with_it()
    {
        var hero = arena.Hero(Fraction.Blue);
        arena.Run(() =>
        {
            // The two damage shields add up to 150, and taking 120 leaves 30 that belongs to
            // neither in particular. The magic shield has a pool of its own, which the loss does
            // not touch.
            hero.AddUniqueBuff(new DamageShieldBuff(1001, hero, 100, 2));
            hero.AddUniqueBuff(new DamageShieldBuff(1002, hero, 50, 100));
            hero.AddUniqueBuff(new MagicShieldBuff(1003, hero, 300, -1));
            hero.DamageShield -= 120;
        });
        arena.Step(hero);
        Assert.Equal((30, 3), (hero.DamageShield, hero.appliedBuff.Count));

        // By the third step the first shield has outlived its 2 steps and takes its amount out of
        // the pool, which stops at 0. The second still had most of its 100 steps left but ends
        // too, because the pool it shares is empty. The one effect remaining is the magic shield.
        arena.Step(hero, 2);
        Assert.Equal((0, 1), (hero.DamageShield, hero.appliedBuff.Count));

        // A shield with -1 as its duration did not run out in the steps above; emptying its pool
        // is what ends it.
        arena.Run(() => hero.MagicShield = 0);
        arena.Step(hero);
        Assert.Empty(hero.appliedBuff);
    }

    [Fact]
    public void A_stun_is_halved_by_resistance_and_blocks_the_player_for_its_true_length()
    {
        var hero = arena.Hero(Fraction.Blue, stats: [(resistance, 50)]);
        arena.Run(() => hero.AddUniqueBuff(new StunDebuff(BuffID_StunDebuff, hero, 40)));
        // The player's interface must be blocked for the 20 steps left after resistance, not for
        // the 40 asked for, or it would stay locked after the hero is free.
        Assert.Equal([20, false], arena.Sent.Last("TargetSendBlockingUIDuration")!.Arguments);

        // Checks both sides of the boundary: still stunned after 19 steps, released on the 20th
        // and able to move again.
        arena.Step(hero, 19);
        Assert.True(hero.isStunning);
        arena.Step(hero);
        Assert.Equal((false, false), (hero.isStunning, hero.IsStopped));
    }

    [Fact]
    public void A_second_stun_takes_over_from_the_first()
    {
        var hero = arena.Hero(Fraction.Blue);
        arena.Run(() => hero.AddUniqueBuff(new StunDebuff(BuffID_StunDebuff, hero, 40)));
        // Drops the messages of the first stun, so that the check below sees just those caused by
        // the second.
        arena.Sent.Clear();
        arena.Run(() => hero.AddUniqueBuff(new StunDebuff(BuffID_StunDebuff, hero, 10)));

        // The first stun has to announce its end before the second announces its start. In the
        // reverse order the last message would be false, and clients would show a stunned hero as
        // free.
        Assert.Equal([false, true], arena.Sent.Of("RpcSendStunStatus").Select(call => (bool)call.Arguments[0]!));
        Assert.True(hero.isStunning);
    }

    [Fact]
    public void Big_minions_and_the_frozen_cannot_be_stunned()
    {
        var cannon = arena.Unit(Fraction.Blue);
        // The tag is what sets this unit apart, as it is otherwise created in the same way as the
        // frozen one.
        cannon.Object.Tag = "BigMinion";
        var frozen = arena.Unit(Fraction.Blue);
        arena.Run(() =>
        {
            // Frost has to be on before the loop, since it is the state that must turn the later
            // stun and knock-up away.
            frozen.AddUniqueBuff(new FrostDebuff(BuffID_FrostDebuff, frozen, 40));
            foreach (var unit in (LivingEntity[])[cannon, frozen])
            {
                unit.AddUniqueBuff(new StunDebuff(BuffID_StunDebuff, unit, 40));
                unit.AddUniqueBuff(new KnockUpDebuff(unit, 10, 10));
            }
        });

        Assert.Equal((false, false, false), (cannon.isStunning, frozen.isStunning, cannon.isKnockUp || frozen.isKnockUp));
    }

    [Fact]
    public void Any_blow_wakes_a_sleeper()
    {
        var attacker = arena.Unit(Fraction.Red);
        var sleeper = arena.Unit(Fraction.Blue);
        arena.Run(() => sleeper.AddUniqueBuff(new SleepDebuff(BuffID_SleepDebuff, sleeper, 100)));
        Assert.True(sleeper.isSleeping);

        // One point of damage is enough. Sleep was given 100 steps and no step is played here, so
        // the blow itself must remove the effect.
        arena.Run(() => attacker.PhysicalDamageCalculation(0, 1, attacker, sleeper, DamageType.Normal_Physical_Damage));
        Assert.Equal((false, 0), (sleeper.isSleeping, sleeper.appliedBuff.Count));
    }

    [Fact]
    public void Staying_in_the_area_brings_sleep_and_leaving_it_lets_drowsiness_pass()
    {
        var stays = arena.Unit(Fraction.Blue);
        var leaves = arena.Unit(Fraction.Blue);
        // The effects are kept in an array because UpdatePreSleep is called on the effect itself,
        // not on the unit; calling it stands for one more step spent in the area.
        var drowsy = new[] { stays, leaves }.Select(unit => new PreSleepingDebuff(BuffID_Axolt_SkillUltimate_PreSleepDebuff, unit, 30, 40)).ToArray();
        arena.Run(() =>
        {
            stays.AddUniqueBuff(drowsy[0]);
            leaves.AddUniqueBuff(drowsy[1]);
        });
        for (var step = 1; step <= 41; step++)
        {
            // Checked at the start of each round, so sleep may not set in before the 41st round,
            // the last one.
            Assert.False(stays.isSleeping);
            drowsy[0].UpdatePreSleep();
            // This unit is refreshed for 20 rounds, then goes through 21 more in the loop and 30
            // after it without a refresh. That is enough for drowsiness to run out without turning
            // into sleep.
            if (step <= 20) drowsy[1].UpdatePreSleep();
            arena.Step(stays);
            arena.Step(leaves);
        }
        arena.Step(leaves, 30);

        Assert.Equal((true, false, 0), (stays.isSleeping, leaves.isSleeping, leaves.appliedBuff.Count));
    }

    /// <summary>
    /// A hit falls on every fifth step: 20 steps give 4 hits, 23 also give 4 because the last 3
    /// steps do not complete another interval, and 4 steps end before the first.
    /// </summary>
    [Theory]
    [InlineData(20, 4)]
    [InlineData(23, 4)]
    [InlineData(4, 0)]
    public void A_burn_hits_four_times_a_second(int duration, int hits)
    {
        var attacker = arena.Unit(Fraction.Red);
        var target = arena.Unit(Fraction.Blue, stats: [(physicalDefense, 600)]);
        arena.Run(() => target.AddUniqueBuff(new BurnDebuff(BuffID_Red_BurnDebuff, target, attacker, duration, 8, 1)));
        // 30 steps outlast the longest burn of 23, so a burn that went on hitting after its end
        // would show up as lost health.
        arena.Step(target, 30);

        // With this defense a hit costs 4.5, so four of them bring 1000 down to 982, while the
        // shortest burn leaves the target at 1000.
        Assert.Equal(1000 - hits * 4.5f, target.Health, 0.01f);
    }

    [Fact]
    public void A_burn_goes_on_without_harm_when_the_one_who_lit_it_is_gone()
    {
        var attacker = arena.Unit(Fraction.Red);
        var target = arena.Unit(Fraction.Blue);
        arena.Run(() =>
        {
            target.AddUniqueBuff(new BurnDebuff(BuffID_Red_BurnDebuff, target, attacker, 20, 8, 1));
            // The attacker goes before the first hit is due. The burn must then cope with a
            // missing source: it deals nothing, but still counts down and leaves the target.
            attacker.Object.Remove();
        });
        arena.Step(target, 30);

        Assert.Equal((1000, 0), (target.Health, target.appliedBuff.Count));
    }

    [Fact]
    public void A_curse_bursts_when_another_hero_strikes()
    {
        var (axolt, friend) = (arena.Hero(Fraction.Blue), arena.Hero(Fraction.Blue));
        var target = arena.Unit(Fraction.Red);
        // The effect is not given a damage figure of its own; the burst matches the rawDamage of
        // this passive, so the skill has to be in place before the curse goes off.
        axolt.passiveSkill = new Curse();
        arena.Run(() =>
        {
            target.AddUniqueBuff(new CurseDebuff(BuffID_Axolt_Passive_CurseDebuff, axolt, target, 80));
            axolt.PhysicalDamageCalculation(0, 10, axolt, target, DamageType.Normal_Physical_Damage);
        });
        // The hero who laid the curse takes just his own 10 and leaves it in place.
        Assert.Equal((990, 1), (target.Health, target.appliedBuff.Count));

        arena.Run(() => friend.PhysicalDamageCalculation(0, 10, friend, target, DamageType.Normal_Physical_Damage));
        // The friend's 10 and the burst of 250 take 990 to 730, and the curse is used up. The 80
        // of bonusAP adds nothing here.
        Assert.Equal((730, 0), (target.Health, target.appliedBuff.Count));
    }

    [Fact]
    public void A_curse_takes_nobody_his_kill()
    {
        var (axolt, friend) = (arena.Hero(Fraction.Blue), arena.Hero(Fraction.Blue));
        var victim = arena.Hero(Fraction.Red);
        LivingEntity? killer = null;
        victim.onKilledCallback.Add(by => killer = by);
        axolt.passiveSkill = new Curse();
        arena.Run(() =>
        {
            victim.AddUniqueBuff(new CurseDebuff(BuffID_Axolt_Passive_CurseDebuff, axolt, victim, 80));
            // This blow is deadly by itself and also comes from another hero, which is what sets a
            // curse off. The kill must still be credited to the friend, both in the callback and
            // in FindKiller, and not to the owner of the curse.
            friend.PhysicalDamageCalculation(0, 2000, friend, victim, DamageType.Normal_Physical_Damage);
        });

        Assert.Same(friend, killer);
        Assert.Same(friend, victim.FindKiller([]));
    }

    [Fact]
    public void Gravity_pulls_the_light_harder_and_ends_on_the_immune()
    {
        var hero = arena.Hero(Fraction.Blue);
        var minion = arena.Unit(Fraction.Blue);
        arena.Run(() =>
        {
            foreach (var unit in (LivingEntity[])[hero, minion])
                unit.AddUniqueBuff(new GravityDebuff(BuffID_Zezi_SkillUltimateGravityDebuff, unit, 40, new Vector3(6, 0, 0), 0.5f, minion));
            // Runs one pass over the effects of each unit, after which the pull can be read from
            // the agents: 3 for the hero and 1 for the minion.
            hero.BuffManager();
            minion.BuffManager();
        });
        Assert.Equal((3, 1), (hero.agent!.Velocity.X, minion.agent!.Velocity.X));

        arena.Run(() => hero.AddUniqueBuff(new PurifyBuff(BuffID_ImmuneAbnormalStatus, hero, 10)));
        // The value sent as fourth argument when the pull starts must come back as first argument
        // when it stops, so that both messages speak of the same pull.
        Assert.Equal(arena.Sent.Last("RpcSendZeziUltimateGravityForce")!.Arguments[3], arena.Sent.Last("RpcStopZeziUltimateGravityForce")!.Arguments[0]);
        Assert.Single(hero.appliedBuff);
    }

    /// <summary>
    /// A passive with fixed numbers, which keeps the burst predictable; its cooldown does nothing.
    /// </summary>
    sealed class Curse : BaseSkill, ICurse
    {
        public float rawDamage => 250;
        public float bonusAP => 80;
        public override void UpdateCooldown() { }
    }

    public void Dispose() => arena.Dispose();
}
