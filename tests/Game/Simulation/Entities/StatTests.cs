/*
 * Shows how an effective stat is made from normalStats, additionStats and multiplierStats, and how
 * buffs, items and levels change these. The tests write the parts directly or through buffs and
 * item calls, then compare GetCalculatedStats or the raw multiplier with numbers worked out by
 * hand. Current health is checked along with its maximum, since it has to keep its share when the
 * maximum grows.
 */
using static Tidehold.Game.Simulation.StatsType;

namespace Tidehold.Game.Tests.Simulation.Entities;

public sealed class StatTests : IDisposable
{
    readonly Arena arena = new();

    /// <summary>
    /// Damage is (100 + 20) x 1.5 = 180, but critical rate adds its percent as points: 100 + 20 +
    /// 10 = 130. Cooldown comes out at 40 though base and items alone make 45, and resistance at 80
    /// though they make 75 before the 20 more. A healing rate of -40 percent changes nothing here;
    /// the next test gives it room to fall.
    /// </summary>
    [Theory]
    [InlineData(physicalDamage, 100, 20, 50, 180)]
    [InlineData(physicalDamage, 100, 20, -100, 0)]
    [InlineData(walkSpeed, 390, 0, 0, 5.5)]
    [InlineData(walkSpeed, 390, 0, 20, 6.6)]
    [InlineData(cooldown, 30, 15, 10, 40)]
    [InlineData(resistance, 50, 25, 20, 80)]
    [InlineData(criticalRate, 100, 20, 10, 130)]
    [InlineData(healingRate, 1, 0, 25, 1.25)]
    [InlineData(healingRate, 1, 0, -40, 1)]
    public void A_stat_follows_from_base_items_and_percent(StatsType stat, float normal, float addition, float multiplier, float effective)
    {
        var unit = arena.Unit(Fraction.Blue);
        (unit.normalStats[stat], unit.additionStats[stat], unit.multiplierStats[stat]) = (normal, addition, multiplier);

        Assert.Equal(effective, unit.GetCalculatedStats(stat), 0.0001f);
    }

    [Fact]
    public void A_heal_reduction_has_a_floor()
    {
        var unit = arena.Unit(Fraction.Blue);
        unit.multiplierStats[healingRate] = -120;
        // The limit is a percentage: -120 is held at -70, which leaves 1 - 0.7 = 0.3.
        unit.maxReduceHealthRegen = -70;

        Assert.Equal(0.3f, unit.GetCalculatedStats(healingRate), 0.0001f);
    }

    [Fact]
    public void A_minion_that_levels_keeps_its_share_of_health()
    {
        var minion = arena.Unit(Fraction.Blue, stats: [(maxHealth, 400)]);
        minion.statsUpOnLevelUpDatabase = new BasicStatDatabase("Test", new BasicStats { [maxHealth] = 20 });
        arena.Run(() =>
        {
            minion.Health = 200;
            minion.CalculateLevelUpStat(3);
        });

        // Three levels of 20 raise the maximum from 400 to 460, and the half that was left stays a
        // half: 230.
        Assert.Equal((460, 230, 3), (minion.GetCalculatedStats(maxHealth), minion.Health, minion.entityLevel));
    }

    [Fact]
    public void Items_and_speed_buffs_come_and_go_in_any_order_without_a_trace()
    {
        var hero = arena.Hero(Fraction.Blue);
        var boots = new BasicStats { [walkSpeed] = 10 };
        var speeds = new List<float>();
        arena.Run(() =>
        {
            hero.AddUniqueBuff(new MoveSpeedBuff(1001, hero, 0, 20, 100));
            hero.AddUniqueBuff(new MoveSpeedBuff(1002, hero, 0, 20, 100));
            speeds.Add(hero.multiplierStats[walkSpeed]);
            hero.AddItemStats(new BasicStats(), boots);
            hero.RemoveBuff(1001);
            speeds.Add(hero.multiplierStats[walkSpeed]);
            hero.AddUniqueBuff(new MoveSpeedBuff(1003, hero, 0, -100, 100));
            speeds.Add(hero.GetCalculatedStats(walkSpeed));
            hero.RemoveBuff(1003);
            hero.RemoveBuff(1002);
            hero.TakeItemStats(new BasicStats(), boots);
            speeds.Add(hero.multiplierStats[walkSpeed]);
        });

        // Percentages multiply: 1.2 x 1.2 = 1.44 gives 44, and with the boots in place of one buff
        // 1.1 x 1.2 = 1.32 gives 32. The -100 brings the speed to zero, a factor that could not be
        // divided out again, yet all must return to exactly 0 afterwards.
        Assert.Equal([44, 32, 0, 0], speeds);
    }

    [Fact]
    public void What_raises_the_maximum_keeps_the_share_and_shows_no_healing()
    {
        var hero = arena.Hero(Fraction.Blue);
        arena.Run(() => hero.Health = 500);
        // Forgets what setting the health has sent, so that the counts below belong to the buff
        // alone.
        arena.Sent.Clear();

        arena.Run(() => hero.AddUniqueBuff(new MaxHealthBuff(1001, hero, 1000, 0, 100)));

        Assert.Equal(1000, hero.Health);
        Assert.Empty(arena.Sent.Of("TargetSendHealingReceivingPop"));
        arena.Step(hero);
        Assert.Single(arena.Sent.Of("RpcSendHeroStats"));
    }

    public void Dispose() => arena.Dispose();
}
