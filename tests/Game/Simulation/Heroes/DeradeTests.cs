/*
 * Covers Derade's loaded shots, his dash, the speed he gains from heroes ahead and the beam of his
 * ultimate. Tests about damage use the fixture's Attack, which lands a blow at once; tests about
 * timing use BeginShot, which goes through the real attack request and needs time to be played
 * before anything happens.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Tests.Simulation.Heroes;

public sealed class DeradeTests : KitFixture<Derade>
{
    [Fact]
    public void The_dash_loads_three_shots()
    {
        var foe = Foe(10);
        Skill1();
        Arena.Play(0.4);

        for (var shot = 0; shot < 4; shot++) Attack(foe);

        // Three shots of 260, then a fourth of 100 that proves the load is spent.
        Assert.Equal([3 * 260 + 100], Lost(foe));
        Assert.Equal("Derade/attackEntityPrefab", Hero.attackEntityPrefab!.Name);
    }

    [Fact]
    public void A_shot_waits_for_the_end_of_the_dash_even_if_he_uses_a_spell_on_the_way()
    {
        var wasCarried = new List<bool>();
        Hero.onBeginAttackCallback.Add(_ => wasCarried.Add(Hero.IsCarried));
        BeginShot(Foe(6));
        Arena.Play(0.2);
        Skill1();
        for (var tick = 0; tick < 10; tick++)
        {
            Arena.Run(Hero.OnUseHealSpell);
            Arena.Play(0.05);
        }

        // One entry means the attack began exactly once, and false means he was not being carried
        // at that moment.
        Assert.Equal([false], wasCarried);
    }

    [Fact]
    public void Who_dashes_away_after_his_shot_does_not_turn_back_to_its_target()
    {
        BeginShot(Foe(4));
        Arena.Play(0.5);
        Skill1(x: -1);
        Arena.Play(0.6);

        Assert.False(Hero.isAttacking);
        Assert.Equal(-1, Hero.Object.Forward.X, 0.01f);
    }

    [Fact]
    public void Asking_for_another_target_does_not_bring_back_one_that_vanished()
    {
        var (hidden, other) = (Foe(4), Foe(5));
        BeginShot(hidden);
        Arena.Play(0.1);
        Arena.Run(() => hidden.AddUniqueBuff(new InvisibilityBuff(BuffID_Invisibility, hidden, 60)));
        // The request is turned down, but it must not revive the pending shot at the hidden one
        // either.
        Assert.False(Arena.Run(() => Hero.AttackResponseManager(Tags.Hero, other.Object)));
        Arena.Play(1);

        Assert.Equal([0, 0], Lost(hidden, other));
    }

    [Theory]
    [InlineData(0, 9, true), InlineData(5, 6, true), InlineData(6, 5, false), InlineData(0, 11, false)]
    public void A_hero_ahead_makes_him_faster_without_a_word_for_each_step(float x, float z, bool isFaster)
    {
        Foe(x, z);
        Minion(0, 3);
        Arena.Run(Hero.onMoveCallback.Invoke);
        Arena.Play(0.9);
        Arena.Sent.Clear();

        Arena.Run(Hero.onMoveCallback.Invoke);

        // The first move has already given the buff; renewing it must send nothing.
        Assert.Equal("", Arena.Told());
        Arena.Play(0.9);
        Assert.Equal(isFaster, Hero.Holds(BuffID_Derade_Passive_MovementSpeedUp));
    }

    [Fact]
    public void The_beam_comes_after_the_cast_and_goes_where_he_faced()
    {
        LivingEntity[] units = [Foe(3), Foe(21, 1.5f), Foe(22), Foe(10, 1.8f)];
        Ultimate();
        // Aiming elsewhere during the cast must not turn the beam, which still runs along x. By
        // these foes it ends between 21 and 22 and reaches between 1.5 and 1.8 to the side.
        Arena.Run(() => Hero.SetSkillUltimateIndicateInput(Vector3.UnitZ));

        Arena.Play(0.7);
        Assert.Equal([0, 0, 0, 0], Lost(units));
        Arena.Play(0.3);
        Assert.Equal([720, 720, 0, 0], Lost(units));
    }

    [Fact]
    public void A_stun_stops_the_cast_for_a_short_cooldown()
    {
        var foe = Foe(3);
        Ultimate();
        Arena.Play(0.3);
        Stun(10);
        Arena.Play(1);

        Assert.Equal([0], Lost(foe));
        Assert.InRange(Hero.skillUltimate.cooldownTick, 275, 285);
        // The stun's 10 ticks are over by now, so being stopped could only come from a cast that
        // never let go.
        Assert.False(Hero.IsStopped);
    }

    void BeginShot(HeroBase target) => Assert.True(Arena.Run(() => Hero.AttackResponseManager(Tags.Hero, target.Object)));
}
