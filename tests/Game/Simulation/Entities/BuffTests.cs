/*
 * Tests the life of buffs on one blue hero: adding, renewing, stepping, expiring, and ending with
 * their owner. AddUniqueBuff and RemoveBuff change the hero's list, and arena.Step or BuffManager
 * gives the buffs in it their turn. What clients are told is read from arena.Sent, which tests
 * clear first when only later calls matter. Turn is a small buff that records its id and then runs
 * whatever the test gives it.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Tests.Simulation.Entities;

public sealed class BuffTests : IDisposable
{
    const int Id = 1001, OtherId = 1002;

    readonly Arena arena = new();
    readonly HeroBase hero;

    /// <summary>
    /// The hero is made here because a field initializer cannot use the arena field.
    /// </summary>
    public BuffTests() => hero = arena.Hero(Fraction.Blue);

    /// <summary>
    /// A buff replaces the one on the unit that has the same id, so two kinds sharing a number
    /// would end each other.
    /// </summary>
    [Fact]
    public void No_two_buffs_have_the_same_id() => Assert.Distinct(typeof(ConstantParameter).GetFields()
        .Where(static field => field.Name.StartsWith("BuffID_")).Select(static field => field.GetRawConstantValue()));

    [Fact]
    public void A_renewed_buff_ends_the_old_one_first_and_starts_from_its_full_length()
    {
        var ends = 0;
        arena.Run(() =>
        {
            var first = new DurationBuff(Id, hero, 10, false);
            first.onIsExpireCallback.Add(() => ends++);
            hero.AddUniqueBuff(first);
            arena.Step(hero, 4);
            arena.Sent.Clear();
            hero.AddUniqueBuff(new DurationBuff(Id, hero, 11, false));
            arena.Step(hero);
        });

        // The new buff has 11 steps and has used one. Had the four steps of the old one counted,
        // fewer than 10 would be left.
        Assert.Equal((1, 10), (ends, ((DurationBuff)hero.GetBuffByID(Id)!).durationTick));
        // Clients must hear of the removal first, or they would drop the new buff, which has the
        // same id.
        Assert.Equal("RpcRemoveBuff RpcAppliedBuff", ToldOfBuffs());
    }

    /// <summary>
    /// A duration of n ends in step n, with two special cases: 0 lasts two steps, and -1 does not
    /// run out. For -1 the loop stops at its limit of 50 with the buff still held.
    /// </summary>
    [Theory]
    [InlineData(1, 1)]
    [InlineData(0, 2)]
    [InlineData(20, 20)]
    [InlineData(-1, -1)]
    public void A_buff_ends_with_its_last_step(int duration, int endsAt)
    {
        arena.Run(() => hero.AddUniqueBuff(new DurationBuff(Id, hero, duration, false)));
        var steps = 0;
        while (steps < 50 && hero.Holds(Id))
        {
            arena.Step(hero);
            steps++;
        }

        Assert.Equal(endsAt < 0 ? 50 : endsAt, steps);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Handlers_and_companions_end_with_their_buff_or_its_owner(bool removesOwner)
    {
        var other = arena.Unit(Fraction.Red);
        // With removeWhenDead off, an end can only come from the removals below.
        var buff = new PermanentBuff(Id, hero, removeWhenDead: false);
        var (heardByBuff, heardByUnit) = (0, 0);
        arena.Run(() =>
        {
            hero.AddUniqueBuff(buff);
            // This handler lives as long as the buff, the next one as long as the hero. Removing
            // the buff silences only the first, so the second call is heard by the unit alone;
            // removing the hero silences both.
            buff.Listen(other.onMoveCallback, () => heardByBuff++);
            hero.Listen(other.onMoveCallback, () => heardByUnit++);
            // The companion sits on another unit but ends with this buff, whichever way that
            // happens.
            buff.AddCompanion(new PermanentBuff(OtherId, other, removeWhenDead: false));
            other.onMoveCallback.Invoke();
            Assert.True(other.Holds(OtherId));

            if (removesOwner) hero.Object.Remove();
            else hero.RemoveBuff(Id);
        });
        arena.Play(0.05);
        arena.Run(other.onMoveCallback.Invoke);

        Assert.Equal((1, removesOwner ? 1 : 2), (heardByBuff, heardByUnit));
        Assert.False(other.Holds(OtherId));
    }

    [Fact]
    public void A_buff_can_bring_itself_back_at_its_end()
    {
        DurationBuff Again()
        {
            var buff = new DurationBuff(Id, hero, 1, false);
            // The successor is made only when this one expires, so the recursion goes one step per
            // expiry. It has the same id, and the removal under way must not take it along.
            buff.onIsExpireCallback.Add(() => hero.AddUniqueBuff(Again()));
            return buff;
        }
        arena.Run(() => hero.AddUniqueBuff(Again()));
        arena.Run(() => hero.RemoveBuff(Id));

        Assert.Single(hero.appliedBuff);
    }

    [Fact]
    public void A_buff_that_ends_others_in_its_step_costs_none_of_the_rest_their_turn()
    {
        var turns = new List<int>();
        arena.Run(() =>
        {
            hero.AddUniqueBuff(new Turn(1, hero, turns, () => { }));
            // The list changes in the middle of the pass. Buff 3 must not be skipped though the
            // entries before it vanish, 4 loses its turn because it is gone, and 5 gets one in the
            // same pass although it was just added.
            hero.AddUniqueBuff(new Turn(2, hero, turns, () =>
            {
                hero.RemoveBuff(1);
                hero.RemoveBuff(2);
                hero.RemoveBuff(4);
                hero.AddUniqueBuff(new Turn(5, hero, turns, () => { }));
            }));
            hero.AddUniqueBuff(new Turn(3, hero, turns, () => { }));
            hero.AddUniqueBuff(new Turn(4, hero, turns, () => { }));
            hero.BuffManager();
        });

        Assert.Equal([1, 2, 3, 5], turns);
    }

    [Fact]
    public void A_buff_that_fails_costs_the_others_nothing()
    {
        var turns = new List<int>();
        arena.Run(() =>
        {
            // The exception must not leave BuffManager: it is reported as an error, and buff 2
            // still gets its turn.
            hero.AddUniqueBuff(new Turn(1, hero, turns, () => throw new InvalidOperationException("a broken item")));
            hero.AddUniqueBuff(new Turn(2, hero, turns, () => { }));
            hero.BuffManager();
        });

        Assert.Equal([1, 2], turns);
        arena.ExpectError("a broken item");
    }

    [Fact]
    public void An_immune_unit_refuses_what_would_hinder_it_without_a_word()
    {
        arena.Run(() =>
        {
            hero.AddUniqueBuff(new PurifyBuff(BuffID_ImmuneAbnormalStatus, hero, 100));
            // The messages about the immunity itself are dropped, so whatever is left comes from
            // the refused buffs.
            arena.Sent.Clear();
            hero.AddUniqueBuff(new MoveSpeedBuff(Id, hero, 0, -30, 40));
            hero.AddUniqueBuff(new StunDebuff(BuffID_StunDebuff, hero, 40));
            hero.AddUniqueBuff(new SleepDebuff(BuffID_SleepDebuff, hero, 40));
        });

        Assert.Empty(arena.Sent.All);
        Assert.Equal((false, false, 1), (hero.isStunning, hero.isSleeping, hero.appliedBuff.Count));

        // The same kind of buff under the same id is accepted once it speeds the hero up: +30
        // helps, -30 hinders.
        arena.Run(() => hero.AddUniqueBuff(new MoveSpeedBuff(Id, hero, 0, 30, 40)));
        Assert.True(hero.Holds(Id));
    }

    [Fact]
    public void Death_ends_what_is_bound_to_life()
    {
        var killer = arena.Unit(Fraction.Red);
        arena.Run(() =>
        {
            hero.AddUniqueBuff(new DurationBuff(Id, hero, 100, removeWhenDead: true));
            hero.AddUniqueBuff(new DurationBuff(OtherId, hero, 100, removeWhenDead: false));
            killer.PhysicalDamageCalculation(0, 5000, killer, hero, DamageType.Skill_True_Physical_Damage);
        });
        // The step after the death gives the hero the chance to drop what ends with it.
        arena.Step(hero);

        Assert.Equal((false, true), (hero.Holds(Id), hero.Holds(OtherId)));
    }

    [Fact]
    public void A_timer_wakes_once_after_its_wait_and_never_while_it_is_reset()
    {
        var woken = 0;
        var timer = new NoHitTimerBuff(Id, hero, 80);
        timer.onActiveCallback.Add(() => woken++);
        arena.Run(() => hero.AddUniqueBuff(timer));
        for (var step = 0; step < 200; step++)
        {
            arena.Step(hero);
            // Reset after each step, the timer starts anew 200 times and never gets through its
            // wait of 80.
            timer.ResetTimer();
        }
        Assert.Equal(0, woken);

        // Counted from the last reset, the 80th step does not wake it yet; it wakes at some point
        // in the 20 after that, and only once.
        arena.Step(hero, 80);
        Assert.False(timer.isActive);
        arena.Step(hero, 20);
        Assert.Equal((true, 1), (timer.isActive, woken));
    }

    [Fact]
    public void Stacks_stay_between_nothing_and_full()
    {
        var stacks = new AttackStackBuff(Id, hero, 10, 5, 3);
        // Four attacks fill the stack to its limit of 10, where it stops.
        for (var attacks = 0; attacks < 4; attacks++) stacks.OnAttack();
        Assert.Equal((10, true), (stacks.stack, stacks.CheckStackBuff()));

        // Taking 20 from 10 leaves 0, not -10.
        stacks.OnStackDown(20);
        Assert.Equal((0, false), (stacks.stack, stacks.CheckStackBuff()));
    }

    [Fact]
    public void Timed_stacks_come_after_each_full_wait()
    {
        var stacks = new TimerStackBuff(Id, hero, 2, 2, 4);
        arena.Run(() => hero.AddUniqueBuff(stacks));
        // The wait of 4 has to pass in full, so the first stack comes with the fifth step. Thirty
        // more steps hold time for several, but the limit is 2.
        arena.Step(hero, 4);
        Assert.Equal(0, stacks.stack);
        arena.Step(hero);
        Assert.Equal(1, stacks.stack);
        arena.Step(hero, 30);
        Assert.Equal((2, true), (stacks.stack, stacks.isActive));
    }

    [Fact]
    public void A_client_only_keeps_a_list()
    {
        using var client = new Arena(isClient: true);
        var copy = client.Hero(Fraction.Blue);
        // On a client the buff is only entered in the list and taken out again; nothing is sent,
        // as it is the server that tells the others.
        client.Run(() => copy.AddUniqueBuff(new BaseBuff(BaseBuff.BuffType.DurationBuff, Id, copy, true, true)));
        Assert.True(copy.Holds(Id));
        client.Run(() => copy.RemoveBuff(Id));

        Assert.Empty(copy.appliedBuff);
        Assert.Empty(client.Sent.All);
    }

    /// <summary>
    /// Keeps the order of sending, and includes calls about stats, so that a needless one would
    /// show up.
    /// </summary>
    string ToldOfBuffs() => string.Join(" ", arena.Sent.All.Select(call => call.Method).Where(method => method.Contains("Buff") || method.Contains("Stats")));

    sealed class Turn(int id, LivingEntity owner, List<int> turns, Action work) : PermanentBuff(id, owner, false)
    {
        public override void UpdateBuff()
        {
            // The id is noted before the work, so a buff whose work throws still counts as having
            // had its turn.
            turns.Add(buffID);
            work();
        }
    }

    public void Dispose() => arena.Dispose();
}
