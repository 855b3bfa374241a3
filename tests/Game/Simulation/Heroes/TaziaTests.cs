/*
 * Checks how Tazia's swing count, her empowerment and her leap work together. Attacks advance the
 * count towards the slash, Skill1 grants the empowerment, and the leap can only be used while she
 * has it, so tests of the leap press Skill1 first.
 */
namespace Tidehold.Game.Tests.Simulation.Heroes;

public sealed class TaziaTests : KitFixture<Tazia>
{
    [Theory]
    [InlineData(0.5, 520, true), InlineData(5.3, 400, false)]
    public void The_fourth_swing_throws_up_unless_she_has_paused(double pause, int damage, bool isThrown)
    {
        var foe = Foe(2);
        Attack(foe);
        Attack(foe);
        Attack(foe, pause);

        Attack(foe, 0.2);

        // Three swings of 100 and a slash of 220 make 520; after a pause of 5.3 seconds the count
        // starts anew and the fourth is a plain 100.
        Assert.Equal((damage, isThrown), (Lost(foe)[0], foe.isKnockUp));
    }

    [Fact]
    public void Three_empowered_attacks_shield_her_and_their_end_plays_no_action()
    {
        var foe = Foe(2.5f);
        Skill1();
        var fired = new List<string>();
        // Listening starts after Skill1, so only what the attacks or the end of the empowerment
        // fire is recorded.
        Hero.anim!.Fired.Add(fired.Add);

        for (var swing = 0; swing < 3; swing++) Attack(foe);

        Assert.Equal((3 * 240, 240 + 2 * 192, false), (Lost(foe)[0], Hero.DamageShield, Hero.IsEmpowered));
        Assert.Empty(fired);
    }

    [Fact]
    public void The_slash_adds_the_empowerment_and_counts_twice()
    {
        var foe = Foe(2);
        for (var swing = 0; swing < 3; swing++) Attack(foe);
        Skill1();

        Attack(foe);
        Attack(foe);

        // Two attacks end what otherwise lasts for three, since the slash uses up two of them.
        Assert.Equal((300 + 380 + 240, false), (Lost(foe)[0], Hero.IsEmpowered));
    }

    [Fact]
    public void An_aim_above_the_ground_does_not_tilt_her()
    {
        Skill1();
        Arena.Run(() => Hero.skillUltimate.OnUse(new Vector3(10, 500, 0)));
        Arena.Play(1);

        Assert.Equal(0, Hero.Object.Forward.Y, 0.001f);
        Assert.Equal(6.5f, X, 0.1f);
    }

    [Fact]
    public void The_leap_needs_the_empowerment_and_sets_the_aimed_place_on_fire()
    {
        var (inside, big, outside) = (Foe(19.5f, 4), Minion(22, 0, Tags.BigMinion), Foe(19.5f, -5));
        Ultimate(x: 100);
        Assert.Equal((1000, 0), (Hero.Mana, Hero.skillUltimate.cooldownTick));

        Skill1();
        Ultimate(x: 100);
        Arena.Play(1);
        // The aim at 100 is cut to her reach.
        Assert.Equal(16, X, 0.1f);
        Assert.Equal((true, false), (inside.isKnockUp, big.isKnockUp));
        Arena.Play(5);

        // Three burns of a second, each (70 + 25) * 2.
        Assert.Equal([700 + 570, 700 + 570, 0], Lost(inside, big, outside));
    }
}
