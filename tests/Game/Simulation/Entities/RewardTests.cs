/*
 * Checks how gold and experience are divided when a minion dies. Heroes are placed near it or far
 * off, its rewards are set, and Kill then ends it with one blow from a chosen killer, after which
 * the heroes' totals are compared.
 */
namespace Tidehold.Game.Tests.Simulation.Entities;

public sealed class RewardTests : IDisposable
{
    readonly Arena arena = new();

    /// <summary>
    /// The last hit is worth 30 by itself, as the minion without gold shows. Apart from that, three
    /// heroes get 20 each, a lone killer 40, and a lone hero beside a tower's kill 60.
    /// </summary>
    [Theory]
    // gold of the minion, heroes nearby, whether one of them strikes -> the first hero's gold, the others'
    [InlineData(40, 3, true, 50, 20)]
    [InlineData(40, 1, true, 70, 0)]
    [InlineData(40, 1, false, 60, 0)]
    [InlineData(0, 1, true, 30, 0)]
    public void Gold_is_shared_nearby_with_a_bonus_for_the_last_hit(int gold, int heroes, bool isHeroKill, float first, float others)
    {
        var team = Enumerable.Range(0, heroes).Select(i => arena.Hero(Fraction.Blue, i)).ToArray();
        var farAway = arena.Hero(Fraction.Blue, 30);
        var minion = arena.Unit(Fraction.Red, 5);
        var tower = arena.Add<Tower>(Fraction.Blue, 6);
        minion.goldOnKilled = gold;
        minion.expOnKilled = 300;
        Kill(minion, isHeroKill ? team[0] : tower);

        Assert.Equal(first, team[0].Gold);
        Assert.All(team.Skip(1), hero => Assert.Equal(others, hero.Gold));
        Assert.All(team, hero => Assert.Equal(300f / heroes, hero.currentExp));
        Assert.Equal((0, 0), (farAway.Gold, farAway.currentExp));
        // A minion without gold shows no number, even though the killer still receives his 30.
        Assert.Equal(gold > 0 ? heroes : 0, arena.Sent.Of("TargetSendGoldPop").Count);
    }

    [Fact]
    public void The_dead_have_their_share_too()
    {
        var (dead, alive) = (arena.Hero(Fraction.Blue), arena.Hero(Fraction.Blue));
        var minion = arena.Unit(Fraction.Red, 5);
        minion.expOnKilled = 100;
        // The hero dies before the minion does, so his 50 is earned while dead.
        arena.Run(() => dead.Health = 0);
        Kill(minion, alive);

        Assert.Equal((50, 50), (dead.currentExp, alive.currentExp));
    }

    /// <summary>
    /// 5000 is far beyond a unit's health, so a single blow decides who the killer is.
    /// </summary>
    void Kill(LivingEntity target, LivingEntity killer) => arena.Run(() =>
        killer.PhysicalDamageCalculation(0, 5000, killer, target, DamageType.Skill_True_Physical_Damage));

    public void Dispose() => arena.Dispose();
}
