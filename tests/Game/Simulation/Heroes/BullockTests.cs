/*
 * Plays Bullock's kit against dummies placed along x: the leap, the furnace that changes his
 * attacks, the meteor and the burst at his death. Distances are chosen on both sides of each
 * limit, and damage is read as health lost since the start, so it adds up over a test.
 */
namespace Tidehold.Game.Tests.Simulation.Heroes;

public sealed class BullockTests : KitFixture<Bullock>
{
    [Fact]
    public void The_leap_is_brought_within_reach_and_hits_around_the_landing()
    {
        LivingEntity[] units = [Foe(14), Foe(2), Foe(16)];
        Skill1(x: 40);

        // Aimed at 40, he lands near 10. The foe 4 away from there is hit; those 8 and 6 away are
        // not.
        Assert.InRange(X, 10, 10.15f);
        Assert.Equal([640, 0, 0], Lost(units));
    }

    [Fact]
    public void A_paid_attack_jumps_twice_and_the_last_mana_puts_it_out()
    {
        LivingEntity[] units = [Foe(4), Foe(8), Foe(13), Foe(19)];
        Skill2();

        Attack(units[0], thenWait: 2);
        Assert.Equal([300, 300, 300, 0], Lost(units));
        // The fixture turns mana regeneration off, so the missing 10 are exactly what was paid.
        Assert.Equal((990, true), (Hero.Mana, Hero.isSkill2Active));

        Arena.Run(() => Hero.Mana = 20);
        Attack(units[0], thenWait: 2);
        Assert.Equal((false, "Bullock/attackEntityPrefab"), (Hero.isSkill2Active, Hero.attackEntityPrefab!.Name));
    }

    [Fact]
    public void After_an_attack_of_the_furnace_a_shield_still_holds_against_his_skills()
    {
        var foe = Foe(4);
        Skill2();
        Attack(foe);
        Arena.Run(() => foe.DamageShield = 1000);
        var health = foe.Health;
        Skill1(x: 4);

        // The leap's 640 come off the shield alone: 1000 - 640 = 360.
        Assert.Equal((360, health), (foe.DamageShield, foe.Health));
    }

    [Fact]
    public void The_meteor_drags_back_the_living_and_strikes_again_whoever_has_gone()
    {
        var (gone, dead, fleeing) = (Minion(8), Foe(8, 2), Foe(8, -2));
        Ultimate(x: 8);
        Arena.Play(1);
        Arena.Run(() =>
        {
            gone.Object.Remove();
            dead.Health = 0;
            fleeing.Warp(new Vector3(40, 0, 0));
        });

        Arena.Play(2.7);

        // Being 40 away does not save the one who fled: both strikes count. The dead one stays
        // where it fell, and the removed one must not disturb the rest.
        Assert.Equal((350 + 1120, true), (Lost(fleeing)[0], fleeing.isKnockUp));
        Assert.Equal(new Vector3(7, 0, -1), fleeing.Object.Position);
        Assert.Equal(2, dead.Object.Position.Z);
    }

    [Fact]
    public void Each_death_bursts_and_he_returns_free_with_the_furnace_off()
    {
        var foe = Foe(9);
        // The second round shows that a return leaves him able to light the furnace and burst
        // again; losses add up to 250, then 500.
        for (var deaths = 1; deaths <= 2; deaths++)
        {
            Skill2();
            Arena.Run(() => Hero.Health = 0);
            Arena.PlayUntil(() => !Hero.IsDead);
            Arena.Play(1);

            Assert.Equal([deaths * 250], Lost(foe));
            Assert.True(Hero is { IsDead: false, IsStopped: false, isSkill2Active: false });
        }
    }
}
