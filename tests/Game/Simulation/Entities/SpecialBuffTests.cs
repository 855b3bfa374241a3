/*
 * Pins down how buffs behave on living entities: who inherits them, what they do on each tick, and
 * what is left when they end. Buffs are added inside arena.Run, time passes through arena.Step on
 * the unit that holds them, and the outcome is read from the unit's stats, its appliedBuff list or
 * the calls recorded in arena.Sent. Where a test never steps, the effect has to come from adding
 * or removing the buff itself.
 */
using static Tidehold.Game.Simulation.ConstantParameter;
using static Tidehold.Game.Simulation.StatsType;

namespace Tidehold.Game.Tests.Simulation.Entities;

public sealed class SpecialBuffTests : IDisposable
{
    readonly Arena arena = new();

    [Fact]
    public void Who_kills_the_holder_takes_the_blue_buff_over_even_a_tower()
    {
        var hero = arena.Hero(Fraction.Blue, stats: [(mana, 0)]);
        var tower = arena.Add<Tower>(Fraction.Red);
        arena.Run(() => hero.AddUniqueBuff(new BlueBuff(hero, 1200)));
        arena.Step(hero, 20);
        Assert.Equal((15, 15), (hero.Mana, hero.GetCalculatedStats(cooldown)), new Near());

        arena.Run(() => tower.PhysicalDamageCalculation(0, 5000, tower, hero, DamageType.Skill_True_Physical_Damage));
        arena.Step(hero);

        Assert.False(hero.Holds(BuffID_Blue));
        // The tower gets a buff with a length of its own: 900 ticks, not what was left of the
        // holder's 1200.
        Assert.Equal((900, 15), (((BlueBuff)tower.GetBuffByID(BuffID_Blue)!).durationTick, tower.GetCalculatedStats(cooldown)));
    }

    [Theory]
    [InlineData(true, 1000)]
    [InlineData(false, 900)]
    public void Only_a_dead_killer_keeps_the_longer_red_buff(bool isDead, int steps)
    {
        var (victim, killer) = (arena.Hero(Fraction.Blue), arena.Hero(Fraction.Red));
        arena.Run(() =>
        {
            victim.AddUniqueBuff(new RedBuff(victim, 1200));
            killer.AddUniqueBuff(new RedBuff(killer, 1000));
            if (isDead) killer.Health = 0;
            // Raising the callback directly leaves the victim alive, so the two cases differ in
            // the killer's health alone. A living killer's 1000 ticks give way to the shorter 900
            // of the buff taken over, while a dead one takes nothing and stays at 1000.
            victim.onKilledCallback.Invoke(killer);
        });

        Assert.Equal(steps, ((RedBuff)killer.GetBuffByID(BuffID_Red)!).durationTick);
    }

    [Fact]
    public void The_red_buff_sets_all_but_towers_and_corpses_on_fire()
    {
        var hero = arena.Hero(Fraction.Blue);
        var (minion, tower, corpse) = (arena.Unit(Fraction.Red), arena.Add<Tower>(Fraction.Red), arena.Unit(Fraction.Red));
        arena.Run(() =>
        {
            corpse.Health = 0;
            hero.AddUniqueBuff(new RedBuff(hero, 1200));
            // All three are handed over as struck, so it is the buff's own callback that has to
            // pass over the tower and the corpse.
            hero.onDealNormalDamageCallback.Invoke([minion, tower, corpse], DamageType.Normal_Physical_Damage);
        });
        Assert.Equal((2, 0, 0), (minion.appliedBuff.Count, tower.appliedBuff.Count, corpse.appliedBuff.Count));

        arena.Step(minion, 25);
        Assert.Equal(990, minion.Health, 0.01f);
    }

    [Fact]
    public void Recovery_heals_once_a_second_by_the_healing_rate()
    {
        var hero = arena.Hero(Fraction.Blue, stats: [(health, 500)]);
        arena.Run(() =>
        {
            hero.AddUniqueBuff(new RecoveryHpBuff(BuffID_Recovery_RecoveryHpByHealStone, hero, 80, 0, 2.5f, 1, true));
            hero.Mana = 0;
            hero.AddUniqueBuff(new RecoveryMpBuff(BuffID_Recovery_RecoveryMpByHealStone, hero, 80, 0, 2.5f));
        });
        // 80 ticks hold four heals, one in each 20. Health gains 4 x 25, where 25 is 2.5 percent
        // of 1000, and mana gains 4 x 12.5. The ten extra steps show that nothing is added after
        // the end.
        arena.Step(hero, 90);

        Assert.Equal((600, 50), (hero.Health, hero.Mana), new Near());
        // The mana buff joins a health recovery that is still running, so the last alert has to
        // name both.
        Assert.Equal("Recovery HP and Mana", arena.Sent.Last("TargetSendTextAlert")!.Arguments[0]);
    }

    [Fact]
    public void The_glow_of_recovery_lasts_until_the_last_one_has_ended()
    {
        var hero = arena.Hero(Fraction.Blue);
        // The two recoveries overlap: the first covers ticks 0 to 80, the second 40 to 120. The
        // checks below fall at tick 90, when one is left and the effect must stay, and at tick
        // 130, when both are over.
        foreach (var source in (int[])[BuffID_Recovery_RecoveryHpBuff, BuffID_Recovery_RecoveryHpByHealStone])
        {
            arena.Run(() => hero.AddUniqueBuff(new RecoveryHpBuff(source, hero, 80, 0, 2.5f, 1, false)));
            arena.Step(hero, 40);
        }
        arena.Step(hero, 10);
        Assert.False(hero.Holds(BuffID_Recovery_RecoveryHpBuff));
        Assert.Null(arena.Sent.Last("RpcDestroyVfx"));

        arena.Step(hero, 40);
        Assert.Equal(recoveryVfxPrefabPath, arena.Sent.Last("RpcDestroyVfx")!.Arguments[0]);
    }

    [Fact]
    public void The_reviving_are_out_of_reach_until_they_wake()
    {
        var hero = arena.Hero(Fraction.Blue);
        arena.Run(() =>
        {
            hero.Health = 10;
            hero.AddUniqueBuff(new ReviveBuff(BuffID_IsReviving, hero, 40, 300));
        });
        Assert.Equal((false, true, true), (hero.IsCanTargeted, hero.IsStopped, hero.isHideUIHp));

        // One step more than the 40 of the buff, so that its end, which sets the health to 300,
        // has been carried out.
        arena.Step(hero, 41);
        Assert.Equal((300, true, false), (hero.Health, hero.IsCanTargeted, hero.IsStopped));
    }

    [Fact]
    public void Purify_ends_all_that_hinders_at_once()
    {
        var hero = arena.Hero(Fraction.Blue);
        arena.Run(() =>
        {
            hero.AddUniqueBuff(new MoveSpeedBuff(1001, hero, 0, -30, 100));
            hero.AddUniqueBuff(new StunDebuff(BuffID_StunDebuff, hero, 100));
            hero.AddUniqueBuff(new BurnDebuff(BuffID_Red_BurnDebuff, hero, hero, 100, 1, 1));
            hero.AddUniqueBuff(new MoveSpeedBuff(1002, hero, 0, 30, 100));
            hero.AddUniqueBuff(new PurifyBuff(BuffID_ImmuneAbnormalStatus, hero, 60));
        });

        // Both speed buffs are of the same type, so the sign of the change decides: -30 is taken
        // away and +30 stays. The immunity must not purge itself either.
        Assert.Equal([1002, BuffID_ImmuneAbnormalStatus], hero.appliedBuff.Select(buff => buff.buffID));
    }

    [Fact]
    public void Purify_misses_nothing_when_one_harm_ends_an_older_buff()
    {
        var hero = arena.Hero(Fraction.Blue);
        arena.Run(() =>
        {
            var slow = new MoveSpeedBuff(1002, hero, 0, -30, 100);
            // Ending the slow also removes 1001, which stands before it in the list, so the stun
            // behind moves up while Purify is still at work. A plain walk by index would step over
            // it.
            slow.onIsExpireCallback.Add(() => hero.RemoveBuff(1001));
            hero.AddUniqueBuff(new MoveSpeedBuff(1001, hero, 0, 30, 100));
            hero.AddUniqueBuff(slow);
            hero.AddUniqueBuff(new StunDebuff(BuffID_StunDebuff, hero, 100));
            hero.AddUniqueBuff(new PurifyBuff(BuffID_ImmuneAbnormalStatus, hero, 60));
        });

        Assert.False(hero.isStunning);
    }

    [Theory]
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void Invisibility_ends_in_sight_unless_a_bush_hides_on(bool isInBush, bool isSeen)
    {
        var hero = arena.Hero(Fraction.Red);
        arena.Run(() =>
        {
            if (isInBush) hero.AddUniqueBuff(new BushBuff(hero));
            hero.SetInvisibilityFromOpponent(true, Fraction.Blue);
            hero.AddUniqueBuff(new InvisibilityBuff(BuffID_Invisibility, hero, 10));
            // Leaving the bush's cover must not reveal a hero whose invisibility still runs; only
            // the removal below may do that, and only if no BushBuff is held.
            hero.SetHiddenFromBush(false, Fraction.Blue);
            Assert.False(hero.isSeenBlueServer);
            hero.RemoveBuff(BuffID_Invisibility);
        });

        Assert.Equal(isSeen, hero.isSeenBlueServer);
    }

    /// <summary>
    /// Compares pairs of floats with a tolerance of 0.01 on each part. Pairs that count as equal
    /// may differ in their bits, so the hash is the same for all of them.
    /// </summary>
    sealed class Near : IEqualityComparer<(float, float)>
    {
        public bool Equals((float, float) a, (float, float) b) => MathF.Abs(a.Item1 - b.Item1) < 0.01f && MathF.Abs(a.Item2 - b.Item2) < 0.01f;
        public int GetHashCode((float, float) pair) => 0;
    }

    public void Dispose() => arena.Dispose();
}
