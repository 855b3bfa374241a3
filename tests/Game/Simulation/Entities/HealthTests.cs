/*
 * Checks what happens when a unit's health, mana or shield changes: the limits on the value and
 * the messages that follow. Values are set inside arena.Run, and arena.Step is added where the
 * outcome depends on time, as with regeneration or healing numbers that are gathered before they
 * are sent.
 */
using static Tidehold.Game.Simulation.StatsType;

namespace Tidehold.Game.Tests.Simulation.Entities;

public sealed class HealthTests : IDisposable
{
    readonly Arena arena = new();

    [Fact]
    public void A_healed_hero_sees_how_much_and_all_see_the_bar()
    {
        var hero = arena.Hero(Fraction.Blue, stats: [(health, 300)]);
        arena.Run(() => hero.Health = 350);

        Assert.Equal(50f, arena.Sent.Last("TargetSendHealingReceivingPop")!.Arguments[0]);
        Assert.Equal([350f, 1000f], arena.Sent.Last("RpcUpdateHeatlh")!.Arguments);
    }

    [Fact]
    public void Healing_past_the_maximum_fills_up_without_a_number()
    {
        var hero = arena.Hero(Fraction.Blue, stats: [(health, 300)]);
        // The value is cut to the maximum of 1000, and though the hero gains 700, no number is
        // shown.
        arena.Run(() => hero.Health = 1200);

        Assert.Equal(1000, hero.Health);
        Assert.Empty(arena.Sent.Of("TargetSendHealingReceivingPop"));
    }

    [Fact]
    public void Steady_healing_shows_two_numbers_a_second_and_loses_nothing()
    {
        var hero = arena.Hero(Fraction.Blue, stats: [(health, 300)]);
        // 40 steps of 2 points heal 80 in total, but are gathered into three to five numbers. The
        // 10 further steps let the last batch go out, without which the sum could fall short.
        for (var step = 0; step < 40; step++)
        {
            arena.Run(() => hero.Health += 2);
            arena.Step(hero);
        }
        arena.Step(hero, 10);

        var numbers = arena.Sent.Of("TargetSendHealingReceivingPop").Select(call => (float)call.Arguments[0]!).ToArray();
        Assert.InRange(numbers.Length, 3, 5);
        Assert.Equal(80, numbers.Sum());
    }

    [Fact]
    public void The_player_is_warned_once_when_health_is_low_and_once_when_it_no_longer_is()
    {
        var hero = arena.Hero(Fraction.Blue, stats: [(health, 150)]);
        arena.Run(() =>
        {
            // Starting from 150, 90 gives the warning, 50 repeats nothing, 101 withdraws it, 80
            // gives it again, and death at 0 withdraws it too.
            foreach (var value in (float[])[90, 50, 101, 80, 0]) hero.Health = value;
        });

        Assert.Equal([true, false, true, false], arena.Sent.Of("TargetSendAlertLow").Select(call => (bool)call.Arguments[0]!));
    }

    [Fact]
    public void The_living_regenerate_every_102_steps()
    {
        var dead = arena.Unit(Fraction.Blue, 5, 0, (healthRegen, 10));
        var unit = arena.Unit(Fraction.Blue, stats: [(health, 300), (healthRegen, 10), (manaRegen, 5)]);
        arena.Run(() => (unit.Mana, dead.Health) = (100, 0));

        // Nothing may change through step 101; the next one brings 10 health and 5 mana together.
        // The dead unit gets 110 steps, more than a full period, and must stay at 0.
        arena.Step(unit, 101);
        Assert.Equal((300, 100), (unit.Health, unit.Mana));
        arena.Step(unit);
        arena.Step(dead, 110);

        Assert.Equal((310, 105, 0), (unit.Health, unit.Mana, dead.Health));
    }

    [Fact]
    public void A_damage_shield_never_falls_below_nothing()
    {
        var unit = arena.Unit(Fraction.Blue, stats: [(maxHealth, 200)]);
        arena.Run(() => unit.DamageShield = -20);
        Assert.Equal(0, unit.DamageShield);

        // 300 of shield against 200 of health would be 1.5, so the share has to be capped at 1.
        arena.Run(() => unit.DamageShield = 300);
        Assert.Equal(1, unit.GetDamageShieldPercent());
    }

    public void Dispose() => arena.Dispose();
}
