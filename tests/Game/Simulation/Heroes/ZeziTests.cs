/*
 * Checks Zezi's orb, stones and moon from the press to their end. The orb is thrown a moment after
 * the press and holds its cooldown back until it bursts, so tests read the state both during its
 * flight and after it. The stones choose their targets themselves and must find new ones when a
 * target is lost.
 */
namespace Tidehold.Game.Tests.Simulation.Heroes;

public sealed class ZeziTests : KitFixture<Zezi>
{
    [Fact]
    public void The_orb_brushes_minions_bursts_on_a_hero_and_pays_its_mana_back()
    {
        LivingEntity[] units = [Minion(4), Foe(12), Foe(18)];
        Skill1();
        Arena.Play(0.5);
        Assert.Equal((900, 0), (Hero.Mana, Hero.skill1.cooldownTick));
        Arena.Play(0.5);

        Assert.Equal([250, 550, 0], Lost(units));
        Assert.Equal(1000, Hero.Mana);
        // The full 280 ticks start at the burst, which came at most ten ticks ago.
        Assert.InRange(Hero.skill1.cooldownTick, 270, 280);
    }

    [Fact]
    public void The_orb_misses_nobody_in_its_lane_between_two_ticks()
    {
        // The minions stand 0.7 apart on alternating sides, so an orb that only checked the spot
        // it reaches in a tick would skip some. Exactly 250 also shows that none is hit twice.
        var minions = Enumerable.Range(0, 16).Select(i => Minion(2 + i * 0.7f, i % 2 == 0 ? 1.3f : -1.3f)).ToArray();
        Skill1();
        Arena.Play(1.2);

        Assert.All(Lost(minions), lost => Assert.Equal(250, lost));
    }

    [Fact]
    public void A_second_press_is_paid_and_bursts_the_orb_where_it_is()
    {
        var beside = Minion(8, 2.5f);
        Skill1();
        Arena.Play(0.6);
        Skill1();

        // The minion stands too far aside to be brushed and takes only the burst. Both presses
        // cost 100, and without a hero hit nothing is paid back.
        Assert.Equal((800, 550, 280), (Hero.Mana, Lost(beside)[0], Hero.skill1.cooldownTick));
        Assert.Null(Hero.skill1Orb);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void Who_falls_before_the_throw_keeps_the_orb_and_can_throw_later(bool willRise)
    {
        var foe = Foe(8);
        Skill1();
        Arena.Play(0.1);
        if (willRise) Hero.isReviving = true;
        else Arena.Run(() => Hero.Health = 0);
        Arena.Play(1.5);

        Assert.Equal([0], Lost(foe));
        Assert.Equal((false, false), (Hero.isSkilling, Hero.skill1.isActive));
        // The cooldown runs although no orb was thrown, so the skill becomes usable again.
        Assert.InRange(Hero.skill1.cooldownTick, 240, 280);
    }

    [Fact]
    public void Stones_go_for_heroes_leave_peaceful_monsters_alone_and_go_on_when_a_target_vanishes()
    {
        var (monster, minion, hero) = (Minion(2, 2, side: Fraction.Neutral), Minion(3), Foe(8));
        Skill2();
        Arena.Play(0.7);
        Arena.Run(hero.Object.Remove);
        Arena.Play(2);

        // The neutral monster is the nearest unit and still loses nothing.
        Assert.Equal([0, 2 * 325], Lost(monster, minion));
        Assert.Equal(325, Hero.DamageShield);
        Assert.Null(Arena.Match.Scene.Find<ZeziSkill2OrbManager>());
    }

    [Fact]
    public void Stones_go_on_when_a_target_goes_home()
    {
        var (minion, hero) = (Minion(3), Foe(8));
        Skill2();
        Arena.Play(0.7);
        // Unlike a removed target this one still exists, so the stones must notice the distance.
        Arena.Run(() => hero.Warp(new Vector3(80, 0, 0)));
        Arena.Play(2);

        Assert.Equal([2 * 325], Lost(minion));
    }

    [Fact]
    public void The_moon_pulses_thirteen_times_pulls_all_but_the_big_and_bursts()
    {
        var (foe, big) = (Foe(12.5f, 5), Minion(12.5f, -5, Tags.BigMinion));
        Ultimate(x: 30);
        Arena.Play(3.5);

        // Both stand equally far from the line of the throw: the big one takes the same damage and
        // only resists the pull.
        Assert.Equal([13 * 105 + 1120, 13 * 105 + 1120], Lost(foe, big));
        Assert.InRange(foe.Object.Position.Z, -1, 2);
        Assert.Equal((-5, 1000), (big.Object.Position.Z, Hero.Mana));
    }
}
