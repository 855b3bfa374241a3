/*
 * Checks the battle spells a hero can choose, cast by Tazia. Take selects the spell and sets or
 * clears the main target, Spell casts it, and the assertions read losses, position or cooldowns. A
 * cooldown that is still zero shows that a cast was refused, so a test that casts repeatedly has
 * to reset it in between.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Tests.Simulation.Heroes;

public sealed class SpellTests : KitFixture<Tazia>
{
    [Fact]
    public void Execute_adds_a_tenth_of_recent_damage_and_spares_minions()
    {
        var (foe, minion, far) = (Foe(4), Minion(2), Foe(6));
        Take(BattleSpells.Execute);
        Hurt(5000);
        Arena.Play(4.1);
        Hurt(3000);

        Spell();

        // No main target was set, so the spell chose for itself and passed over the nearer minion.
        // The 8000 is what Hurt took; the 800 is the spell's own share.
        Assert.Equal([8000 + 800, 0, 0], Lost(foe, minion, far));

        void Hurt(float damage) => Arena.Run(() => Hero.PhysicalDamageCalculation(0, damage, Hero, foe, DamageType.Skill_True_Physical_Damage));
    }

    [Fact]
    public void Flicker_ends_a_dash_and_without_aim_goes_straight_ahead()
    {
        Take(BattleSpells.Flicker);
        Skill2();
        Arena.Play(0.1);
        // Taken in the middle of the dash: any rest of it that still ran on would carry her past
        // the six units of the spell.
        var from = X;

        Spell(x: 0);
        Arena.Play(1);

        Assert.Equal(from + 6, X, 0.01f);
        Assert.False(Hero.IsStopped);
    }

    [Fact]
    public void The_fire_ball_counts_the_level_at_its_hit_and_burns()
    {
        var foe = Foe(9);
        Take(BattleSpells.FireBall, foe);
        Spell();
        // The level rises while the ball is in the air, so a damage figure fixed at the cast would
        // give another total.
        Hero.entityLevel = 8;
        Arena.Play(7);

        Assert.Equal([900 + 5 * 200], Lost(foe));
    }

    [Fact]
    public void Furiosment_spares_heroes_until_five_uses_have_turned_it_into_the_jungle_item()
    {
        var (monster, foe) = (Minion(5, side: Fraction.Neutral), Foe(0, 5));
        Take(BattleSpells.Furiosment, foe);
        Spell();
        Assert.Equal(0, Hero.selectedSpell.cooldownTick);
        Assert.Equal("No target!", Arena.Sent.Last("TargetSendTextAlert")!.Arguments[0]);
        Hero.gold = 5000;
        Arena.Run(() => Hero.PurchaseItem("Thunder Calling"));

        foreach (var target in (LivingEntity[])[monster, monster, monster, monster, monster, foe])
        {
            Hero.SetMainTarget(target.Object);
            Spell();
            Arena.Play(0.1);
            // Without this the cooldown of one use would block the next pass of the loop.
            Arena.Run(Hero.selectedSpell.ResetCooldown);
        }

        // The item adds 21 % against monsters.
        Assert.Equal([5 * 968, 960], Lost(monster, foe));
        Assert.Equal(("Thunder Calling", 0, true, false), (Hero.spellName, Hero.items.Count, foe.Holds(BuffID_ThunderCallingBuff_SlowDebuff), foe.isStunning));
    }

    [Theory]
    [InlineData(BattleSpells.Flicker, false, false)]
    [InlineData(BattleSpells.Purify, false, true)]
    [InlineData(BattleSpells.Purify, true, false)]
    public void Who_is_stunned_can_only_purify_himself_and_the_dead_can_do_nothing(string spell, bool isDead, bool isUsed)
    {
        Take(spell);
        if (isDead) Arena.Run(() => Hero.Health = 0);
        else Stun(20);

        // The healing spell is tried first, while the stun still holds; after Purify it would no
        // longer be refused for that reason.
        Arena.Run(Hero.OnUseHealSpell);
        Spell();

        Assert.Equal((false, isUsed), (Hero.recoverySpell.cooldownTick > 0, Hero.selectedSpell.cooldownTick > 0));
    }

    void Take(string spell, LivingEntity? target = null)
    {
        Arena.Run(() => Hero.SetSpellSelected(spell));
        Hero.SetMainTarget(target?.Object);
    }
}
