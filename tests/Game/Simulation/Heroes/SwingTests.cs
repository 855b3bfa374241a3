namespace Tidehold.Game.Tests.Simulation.Heroes;

public sealed class AxoltSwingTests : SwingTests<Axolt>;
public sealed class BullockSwingTests : SwingTests<Bullock>;
public sealed class DeradeSwingTests : SwingTests<Derade>;
public sealed class OrcaSwingTests : SwingTests<Orca>;
public sealed class TaziaSwingTests : SwingTests<Tazia>;
public sealed class YanoSwingTests : SwingTests<Yano>;
public sealed class ZeziSwingTests : SwingTests<Zezi>;

/// <summary>The time that an attack takes, whatever its hero does meanwhile.</summary>
public abstract class SwingTests<T> : KitFixture<T> where T : HeroBase
{
    [Theory]
    [InlineData(1), InlineData(2)]
    public void A_skill_on_the_way_to_the_blow_delays_it_at_most_until_the_hero_is_free_again(int slot)
    {
        var undisturbed = Swing();
        var swing = Swing(slot, pressAt: 2);

        Assert.InRange(swing.Blow, undisturbed.Blow, Math.Max(undisturbed.Blow, 3 + swing.Stopped));
        AssertNoSooner(undisturbed.Next, swing);
    }

    [Theory]
    [InlineData(1), InlineData(2), InlineData(3)]
    public void A_skill_after_the_blow_may_free_his_feet_but_never_brings_the_next_attack_nearer(int slot)
    {
        var undisturbed = Swing();
        var swing = Swing(slot, pressAt: undisturbed.Blow + 1);

        Assert.Equal(undisturbed.Blow, swing.Blow);
        AssertNoSooner(undisturbed.Next, swing);
        var isPressedInPassing = !Hero.Slot(slot)!.isStopWhenUse;
        Assert.InRange(swing.Free, 0, isPressedInPassing ? undisturbed.Free : undisturbed.Blow + 2 + swing.Stopped);
    }

    [Fact]
    public void Whoever_is_about_to_grow_restless_strikes_like_anybody_else()
    {
        var undisturbed = Swing();
        for (var ticksAhead = 0; ticksAhead < 10; ticksAhead++)
        {
            Hero.specialIdleTriggerTick = 80 - ticksAhead;
            Assert.Equal(undisturbed, Swing());
        }
    }

    /// <summary>Derade's Steady Flame quickens the lock after a swing by a tick.</summary>
    void AssertNoSooner(int next, (int Blow, int Free, int Next, int Stopped) swing) =>
        Assert.InRange(swing.Next, Hero is Derade ? next - 1 : next, next + swing.Stopped);

    /// <summary>
    /// Attacks a foe and presses a skill so many ticks later. Tells the tick of the blow, that in which the hero may walk again, the first
    /// for another attack, and for how many ticks something else stopped him.
    /// </summary>
    (int Blow, int Free, int Next, int Stopped) Swing(int slot = 0, int pressAt = -1)
    {
        var foe = Foe(X + 2);
        var (blow, free, stopped, tick) = (-1, -1, 0, 0);
        Hero.onBeginAttackCallback.Add(NoteBlow);
        Assert.True(Arena.Run(() => Hero.AttackResponseManager(Tags.Hero, foe.Object)));
        for (; tick == 0 || !Arena.Run(() => Hero.AttackResponseManager(Tags.Hero, foe.Object)); tick++)
        {
            if (tick == pressAt) Press();
            Arena.Play(0.05);
            if (Hero.IsStopped) stopped++;
            if (free < 0 && !Hero.isAttacking) free = tick;
        }
        Hero.onBeginAttackCallback.Remove(NoteBlow);
        // The next attack has begun.
        Arena.Play(2);
        return (blow, free, tick, stopped);

        void NoteBlow(List<LivingEntity> hit) => blow = tick;

        void Press()
        {
            Hero.SetMainTarget(foe.Object);
            if (slot == 1 || (slot == 3 && Hero is Tazia)) Skill1();
            if (slot == 2) Skill2();
            if (slot == 3) Ultimate();
        }
    }
}
