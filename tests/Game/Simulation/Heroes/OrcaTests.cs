/*
 * Plays Orca's dash, wave and dive in an arena and checks their damage, cost and timing. A test
 * places foes, presses skills through the fixture's helpers, lets time pass with Arena.Play and
 * then reads losses and the hero's state. Cooldowns are counted in ticks, twenty to a second, so
 * the expected figures depend on how long was played before.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Tests.Simulation.Heroes;

public sealed class OrcaTests : KitFixture<Orca>
{
    [Fact]
    public void Two_dashes_that_hit_cost_one_and_give_both_daggers_also_when_she_levels_between_them()
    {
        var foe = Foe(7.5f, 1.2f);
        Skill1();
        Arena.Play(0.5);
        Arena.Run(Hero.OnSkill1LevelUp);
        Skill1(x: -1);

        // The level-up between the dashes raises the second hit from 310 to 370, but the pair is
        // still paid for once, at the old price.
        Assert.Equal((910, 310 + 370, 264), (Hero.Mana, Lost(foe)[0], Hero.skill1.cooldownTick));
        Arena.Play(0.5);
        var next = Foe(X - 2);
        Attack(next);
        Assert.Equal([140 + 175], Lost(next));
        Attack(next);
        // Lost adds up over the test: the second attack took 220 on top of the 315 of the first.
        Assert.Equal([315 + 220], Lost(next));
        Assert.Equal(110, Hero.skill1.manaUse);
    }

    [Theory]
    [InlineData(5, 0), InlineData(50, 4)]
    public void The_cooldown_starts_with_a_miss_or_when_the_window_closes(float foeAt, double secondsAhead)
    {
        Foe(foeAt, 1.2f);
        Skill1();
        Arena.Play(5);

        // A hit keeps the window for another dash open, so after five seconds about 260 ticks
        // remain; a miss started the cooldown four seconds earlier and leaves about 180.
        Assert.InRange(Hero.skill1.cooldownTick, 258 - secondsAhead * 20, 262 - secondsAhead * 20);
    }

    [Fact]
    public void The_wave_throws_back_stuns_and_frees_her_again()
    {
        var (foe, aside) = (Foe(4), Foe(4, 3));
        Skill2();
        Arena.Play(0.7);

        Assert.Equal([415, 0], Lost(foe, aside));
        Assert.Equal(5.5f, foe.Object.Position.X, 0.1f);
        Assert.Equal((true, false), (foe.isStunning, Hero.IsStopped));
    }

    [Fact]
    public void A_blow_that_was_about_to_land_does_not_end_the_dive()
    {
        var foe = Foe(2);
        // The attack must already be under way, or the dive would have no pending blow to cancel.
        Arena.Run(() => Hero.AttackResponseManager(Tags.Hero, foe.Object));
        Arena.Play(0.35);

        Ultimate();
        Arena.Play(0.5);

        Assert.Equal((true, false, 0), (Hero.IsInvisibility, Hero.isAttacking, Lost(foe)[0]));
    }

    [Theory]
    [InlineData("stun"), InlineData("attack")]
    public void The_dive_hides_her_whatever_else_begins_with_it(string other)
    {
        var foe = Foe(2);
        Ultimate();
        if (other == "stun") Stun(10);
        else Assert.True(Arena.Run(() => Hero.AttackResponseManager(Tags.Hero, foe.Object)));
        Arena.Play(0.2);

        Assert.True(Hero.IsInvisibility);
    }

    [Theory]
    [InlineData("time"), InlineData("skill"), InlineData("attack"), InlineData("item")]
    public void The_dive_hides_her_until_something_ends_it(string end)
    {
        var foe = Foe(2);
        Ultimate();
        Arena.Play(0.5);
        Assert.True(Hero.IsInvisibility);

        if (end == "time") Arena.Play(3.6);
        if (end == "skill") Skill2(x: -1);
        if (end == "attack") Attack(foe);
        if (end == "item") Arena.Run(Hero.OnUseSkillItem);

        Assert.Equal((false, true), (Hero.IsInvisibility, Hero.Holds(BuffID_Orca_UltimateSkill_MovSpeedPost)));
    }
}
