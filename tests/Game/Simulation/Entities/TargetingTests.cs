/*
 * Checks how a unit picks its target, how far it reaches, and when a target stops counting. One
 * blue picker stands at the origin for each test, and the candidates are placed along x so that
 * their coordinate is their distance. The order of the lists passed in is part of the tests,
 * because it can decide the result.
 */
using static Tidehold.Game.Simulation.StatsType;

namespace Tidehold.Game.Tests.Simulation.Entities;

public sealed class TargetingTests : IDisposable
{
    readonly Arena arena = new();
    readonly LivingEntity picker;

    public TargetingTests() => picker = arena.Unit(Fraction.Blue);

    [Fact]
    public void A_tagged_one_wins_over_nearer_ones_behind_it_only()
    {
        var hero = Tagged(arena.Unit(Fraction.Red, 5));
        var minion = arena.Unit(Fraction.Red, 3);

        Assert.Same(hero, arena.Run(() => picker.SetTargetFromNearestEnemyWithTag("Hero", [hero, minion])));
        // With the same two units the order alone turns the result: a tagged one replaces an
        // untagged one before it only if it is also nearer, and here it stands at 5 against 3.
        Assert.Same(minion, arena.Run(() => picker.SetTargetFromNearestEnemyWithTag("Hero", [minion, hero])));
    }

    [Theory]
    // The lowest share, the lowest health, the nearest; anything else takes the last.
    [InlineData(0, 0)]
    [InlineData(1, 1)]
    [InlineData(2, 2)]
    [InlineData(3, 3)]
    public void The_players_setting_decides_among_heroes_first(byte mode, int choice)
    {
        // Each hero wins by one measure: the first has 10 percent of its health left against 50,
        // the second has 200 points against 300, the third stands at 2. The fourth leads in
        // nothing and wins only by being last.
        List<LivingEntity> heroes =
        [
            Tagged(arena.Unit(Fraction.Red, 6, 0, (maxHealth, 3000), (health, 300))),
            Tagged(arena.Unit(Fraction.Red, 5, 0, (maxHealth, 400), (health, 200))),
            Tagged(arena.Unit(Fraction.Red, 2)),
            Tagged(arena.Unit(Fraction.Red, 7)),
        ];
        // Nearest of all and with one point of health, it would win by any measure, but without
        // the tag it is chosen only when no hero is there.
        var minion = arena.Unit(Fraction.Red, 1, 0, (health, 1));

        Assert.Same(heroes[choice], arena.Run(() => picker.SetTargetFromSettingWithTag("Hero", [.. heroes, minion], mode)));
        Assert.Same(minion, arena.Run(() => picker.SetTargetFromSettingWithTag("Hero", [minion], mode)));
        Assert.Null(arena.Run(() => picker.SetTargetFromSettingWithTag("Hero", [], mode)));
    }

    [Fact]
    public void Of_two_equally_hurt_the_nearer_is_chosen()
    {
        var far = Tagged(arena.Unit(Fraction.Red, 6, 0, (health, 400)));
        var near = Tagged(arena.Unit(Fraction.Red, 3, 0, (health, 400)));

        // The nearer one comes second, so simply keeping the first of two equals would fail.
        Assert.Same(near, arena.Run(() => picker.SetTargetFromSettingWithTag("Hero", [far, near], 0)));
    }

    [Theory]
    [InlineData(AttackType.Melee, 5, 3.25)]
    [InlineData(AttackType.Range, 2, 2)]
    public void Only_who_strikes_by_hand_reaches_further_at_towers(AttackType type, float nexusReach, float towerReach)
    {
        picker.attackType = type;
        var nexus = arena.Add<Nexus>(Fraction.Red, nexusReach);
        var tower = arena.Add<Tower>(Fraction.Red, towerReach);
        foreach (var structure in (LivingEntity[])[nexus, tower])
        {
            picker.attackTarget = structure;
            Assert.True(picker.IsInAttackRange());
            // The limit itself is still in range; a hundredth further is not. Against the plain
            // reach of 2, melee gains 3 at a nexus and 1.25 at a tower.
            structure.Object.Position += new System.Numerics.Vector3(0.01f, 0, 0);
            Assert.False(picker.IsInAttackRange());
        }
    }

    [Fact]
    public void A_target_that_is_gone_is_no_target()
    {
        picker.attackTarget = arena.Unit(Fraction.Red, 1);
        arena.Run(picker.attackTarget!.Object.Remove);

        // Nothing has cleared the field, so reading it has to notice that the object was removed.
        Assert.Null(picker.attackTarget);
    }

    /// <summary>
    /// The unit stays an ordinary one; the tag alone makes it a hero for the picker.
    /// </summary>
    static LivingEntity Tagged(LivingEntity unit)
    {
        unit.Object.Tag = "Hero";
        return unit;
    }

    public void Dispose() => arena.Dispose();
}
