/*
 * Checks Yano's dash, passive, strike and ultimate, and the conditions under which they are
 * refused or broken off. Targeted skills take the hero's main target, so tests set it before the
 * press. The dash and the strike deal their damage at the press itself, which is why some losses
 * are read before any time is played.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Tests.Simulation.Heroes;

public sealed class YanoTests : KitFixture<Yano>
{
    [Fact]
    public void The_dash_cuts_its_lane_but_for_towers_and_counts_any_direction_as_one()
    {
        // The lane reaches 1.4 to the side but not 1.6, and nothing behind him is cut. The tower
        // stands inside it and must still be spared.
        LivingEntity[] units = [Foe(4, 1.4f), Foe(9.4f, -1.2f), Foe(4, 1.6f), Foe(-1), Minion(6, -1.4f, Tags.Tower)];

        Skill1(x: 500);

        // An aim 500 long counts only as a direction: the dash ends near 9.
        Assert.Equal([500, 500, 0, 0, 0], Lost(units));
        Arena.Play(0.4);
        Assert.Equal(9, X, 0.3f);
    }

    [Fact]
    public void A_tenth_of_an_attack_passes_armour_and_calm_makes_him_faster()
    {
        var foe = Foe(2);
        foe.normalStats[StatsType.physicalDefense] = 600;
        Arena.Play(3.2);
        Assert.True(Hero.Holds(BuffID_Yano_Passive_MoveSpeedUpBuff));

        Attack(foe);

        // Of 100 damage, 90 meets a defence of 600 and is halved to 45, while 10 passes untouched.
        Assert.Equal([45 + 10], Lost(foe));
        Assert.False(Hero.Holds(BuffID_Yano_Passive_MoveSpeedUpBuff));
    }

    [Fact]
    public void The_strike_puts_him_behind_its_target_and_a_kill_readies_it()
    {
        var foe = Foe(4);
        Hero.SetMainTarget(foe.Object);

        Skill2();
        Assert.Equal((7, 500, -100), (X, Lost(foe)[0], foe.additionStats[StatsType.physicalDefense]));
        Arena.Play(1);
        // Raises the callback that a kill would raise, without killing the foe, so that the same
        // foe can be struck again.
        Arena.Run(() => Hero.onAssistCallback.Invoke(foe));
        Skill2();

        Assert.Equal([1000], Lost(foe));
    }

    [Theory]
    [InlineData(1, false), InlineData(2, false), InlineData(1, true), InlineData(2, true)]
    public void Who_falls_by_what_he_strikes_stays_where_he_fell(int skill, bool willRise)
    {
        var thorny = Foe(4);
        // The foe's callback fells him during his own hit, before he is moved. The skill has to
        // check for that after the damage, or X would no longer be 0.
        thorny.onGetDamageCallback.Add((_, _, _) =>
        {
            if (willRise) Hero.isReviving = true;
            else Hero.Health = 0;
        });
        Hero.SetMainTarget(thorny.Object);

        if (skill == 1) Skill1();
        else Skill2();
        Arena.Play(0.4);

        Assert.Equal((true, 0), (Hero.HasFallen, X));
    }

    [Theory]
    [InlineData("gone"), InlineData("dead"), InlineData("allied"), InlineData("unseen"), InlineData("tower"), InlineData("far")]
    public void A_main_target_that_is_not_fair_costs_nothing(string fault)
    {
        var unit = Minion(fault == "far" ? 10.5f : 4, tag: fault == "tower" ? Tags.Tower : Tags.Minion, side: fault == "allied" ? Fraction.Blue : Fraction.Red);
        // Set while the unit is still alive and in the scene, so that the hero goes on holding a
        // target that turns unfair afterwards.
        Hero.SetMainTarget(unit.Object);
        unit.isSeenBlueServer = fault != "unseen";
        if (fault == "dead") Arena.Run(() => unit.Health = 0);
        if (fault == "gone") Arena.Run(unit.Object.Remove);
        Arena.Run(() => Hero.SetSpellSelected(BattleSpells.FireBall));

        Skill2();
        Ultimate();
        Spell();

        Assert.Equal((1000, 0, 0, 0), (Hero.Mana, Hero.skill2.cooldownTick, Hero.skillUltimate.cooldownTick, Hero.selectedSpell.cooldownTick));
        Assert.Equal("No target!", Arena.Sent.Last("TargetSendTextAlert")!.Arguments[0]);
    }

    [Fact]
    public void The_ultimate_goes_on_through_a_stun_and_to_the_next_hero_when_its_target_is_carried_off()
    {
        var (first, minion, second) = (Foe(5), Minion(5, 2), Foe(5, -4));
        Hero.SetMainTarget(first.Object);

        Ultimate();
        Arena.Play(0.5);
        Assert.False(Hero.IsCanTargeted);
        Stun(5);
        Arena.Run(() => first.Warp(new Vector3(60, 0, 0)));
        Arena.Play(1.7);

        // The minion stands nearer than the second hero and is still left out.
        Assert.Equal([700, 0, 1050], Lost(first, minion, second));
        // He ends beside the second hero instead of following the first to 60, and what the
        // ultimate hid or blocked is restored.
        Assert.True(Hero is { IsStopped: false, isHideUIHp: false, IsCanTargeted: true, Object.Position.X: < 8 });
    }
}
