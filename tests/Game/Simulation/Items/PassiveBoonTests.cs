/*
 * Measures item passives in a Duel, which removes the items' own stats so that only the passives
 * show. A script of attacks, casts, hits and waits brings the passive into the wanted state, and
 * then the hero's flat and percentage bonuses or the health lost are compared. Waits are in ticks,
 * and pairs of cases one or a few ticks apart pin down when an effect begins or ends.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Tests.Simulation.Items;

/// <summary>Passives that change their owner's stats for a while, and what the upgraded jungle spell adds.</summary>
public sealed class PassiveBoonTests
{
    /// <summary>
    /// The last two values are the flat and the percentage bonus. Unbreaking Steel lasts 80 ticks,
    /// is not prolonged by a second cast and is ready again after about 480. Leviathan Cleaver
    /// gains 5 for an attack or a cast, stops at 25 and falls back when more than 30 ticks pass
    /// between them.
    /// </summary>
    [Theory]
    [InlineData("Phantom Dagger", "attack, wait 29", StatsType.walkSpeed, 0, 10)]
    [InlineData("Phantom Dagger", "attack, wait 30", StatsType.walkSpeed, 0, 0)]
    [InlineData("Heartbreaker", "attack", StatsType.resistance, 0, 0)]
    [InlineData("Heartbreaker", "crit, wait 19", StatsType.resistance, 0, 80)]
    [InlineData("Heartbreaker", "crit, wait 20", StatsType.resistance, 0, 0)]
    [InlineData("Unbreaking Steel", "cast, wait 79", StatsType.attackSpeed, 0, 60)]
    [InlineData("Unbreaking Steel", "cast, wait 40, cast, wait 40", StatsType.attackSpeed, 0, 0)]
    [InlineData("Unbreaking Steel", "cast, wait 478, cast", StatsType.attackSpeed, 0, 0)]
    [InlineData("Unbreaking Steel", "cast, wait 481, cast", StatsType.attackSpeed, 0, 60)]
    [InlineData("Boots of Speed", "wait 80", StatsType.walkSpeed, 50, 0)]
    [InlineData("Boots of Speed", "wait 81", StatsType.walkSpeed, 110, 0)]
    [InlineData("Boots of Speed", "wait 81, hit 1, wait 80", StatsType.walkSpeed, 50, 0)]
    [InlineData("Leviathan Cleaver", "attack, wait 29, cast", StatsType.physicalDefensePiercing, 10, 0)]
    [InlineData("Leviathan Cleaver", "attack, attack, attack, attack, attack, attack", StatsType.physicalDefensePiercing, 25, 0)]
    [InlineData("Leviathan Cleaver", "attack, attack, wait 31, attack", StatsType.physicalDefensePiercing, 5, 0)]
    [InlineData("Slaughter Stealth Dagger", "wait 160", StatsType.physicalDefensePiercing, 0, 0)]
    [InlineData("Slaughter Stealth Dagger", "wait 161, hit 1", StatsType.physicalDefensePiercing, 0, 30)]
    [InlineData("Slaughter Stealth Dagger", "wait 161, cast", StatsType.physicalDefensePiercing, 0, 0)]
    public void Passives_strengthen_the_hero(string item, string script, StatsType stat, float flat, float percent)
    {
        using var duel = new Duel(item);
        duel.Play(script);
        Assert.Equal((flat, percent), (duel.Hero.additionStats[stat], duel.Hero.multiplierStats[stat]));
    }

    [Fact]
    public void Hellhound_Imperial_hits_harder_below_half_health()
    {
        using var duel = new Duel("Hellhound Imperial");
        duel.Arena.Run(() => duel.Foe.Health = Duel.Full / 2);
        // At exactly half health the bonus is not yet given. The first attack takes 100 and brings
        // the foe to 4900, so the next ones do 130.
        duel.Play("attack=100, attack=130, cast=130");
    }

    [Fact]
    public void Gems_Rooster_refills_three_times_after_a_level()
    {
        using var duel = new Duel("Gems Rooster");
        // Emptied first, so that the final share is what was refilled: three times 6 % gives 18 %.
        duel.Arena.Run(() => duel.Hero.Mana = 0);
        duel.Arena.Run(duel.Hero.onEntityLevelUpCallback.Invoke);
        duel.Wait(100);
        Assert.Equal(0.18f, duel.Hero.GetManaPercent(), 0.001f);
    }

    [Theory]
    [InlineData("Fire Calling", 510, 0, 0)]
    [InlineData("Cure Calling", 0, 450, 0)]
    [InlineData("Thunder Calling", 0, 0, -40)]
    public void The_upgraded_spell_adds_its_item_effect(string item, float burnt, float healed, float slow)
    {
        using var duel = new Duel(item);
        // The hero must be missing health, or the healing could not show in full.
        duel.Suffer(1000);
        var calling = (JungleBuff)duel.Hero.GetBuffByID(BuffID_Jungle_StackBuff)!;

        // Loss is negative when health is gained, hence the sign. OnUse is called on the buff
        // itself, so the uses that the upgrade otherwise takes are not needed.
        Assert.Equal(-healed, duel.Loss(duel.Hero, () => calling.OnUse(duel.Foe)));
        // Read before the hundred steps below, in which a timed slow could run out.
        Assert.Equal(slow, duel.Foe.multiplierStats[StatsType.walkSpeed]);
        // Counted only from after the use, so this is the burn without any damage of the use
        // itself.
        Assert.Equal(burnt, duel.Loss(duel.Foe, () => duel.Arena.Step(duel.Foe, 100)));
    }
}
