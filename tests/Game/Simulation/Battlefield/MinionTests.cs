/*
 * Checks how a lane minion picks, keeps and gives up its targets and how it returns to its lane.
 * Each test sets up a small Arena with a blue minion, then either steps the minion alone or plays
 * the whole scene. State changes made from outside go through arena.Run.
 */
namespace Tidehold.Game.Tests.Simulation;

public sealed class MinionTests : IDisposable
{
    readonly Arena arena = new();

    /// <summary>
    /// The limit itself still counts as near: 6 units keep the minion chasing, 6.01 send it back.
    /// </summary>
    [Theory]
    [InlineData(6, LivingEntityState.MoveToEnemy)]
    [InlineData(6.01f, LivingEntityState.MoveToLane)]
    public void It_gives_up_an_enemy_who_is_too_far_away(float distance, LivingEntityState expected)
    {
        var minion = arena.Add<Minion>(Fraction.Blue);
        minion.attackTarget = arena.Hero(Fraction.Red, distance);
        minion.state = LivingEntityState.MoveToEnemy;
        arena.Step(minion);
        Assert.Equal(expected, minion.state);
    }

    [Fact]
    public void On_its_way_back_it_minds_only_minions_and_is_itself_again_after_three_seconds()
    {
        var minion = arena.Add<Minion>(Fraction.Blue);
        var hero = arena.Hero(Fraction.Red, 2);
        arena.Run(minion.MoveBackToLane);
        arena.Step(minion, 40);
        // Starts the three seconds anew. The 59 steps that follow are 99 since the first call, far
        // more than the 60 that three seconds take, yet the minion must still be on its way.
        arena.Run(minion.MoveBackToLane);
        arena.Step(minion, 59);
        Assert.Equal(LivingEntityState.MoveToLane, minion.state);
        arena.Step(minion, 2);
        Assert.Same(hero, minion.attackTarget);

        arena.Run(minion.MoveBackToLane);
        var enemy = arena.Add<Minion>(Fraction.Red, 1);
        arena.Step(minion);
        // One step is enough for a minion, though the hero beside it is still ignored.
        Assert.Same(enemy, minion.attackTarget);
    }

    [Fact]
    public void It_turns_from_a_hero_to_the_minion_that_hits_it_but_not_to_another_hero()
    {
        var minion = arena.Add<Minion>(Fraction.Blue);
        var hero = minion.attackTarget = arena.Hero(Fraction.Red, 1);
        Hit(arena.Hero(Fraction.Red, 2));
        Assert.Same(hero, minion.attackTarget);
        var enemy = arena.Add<Minion>(Fraction.Red, 2);
        Hit(enemy);
        Assert.Same(enemy, minion.attackTarget);

        void Hit(LivingEntity by) =>
            arena.Run(() => by.PhysicalDamageCalculation(100, 0, by, minion, DamageType.Normal_Physical_Damage));
    }

    [Fact]
    public void It_leaves_monsters_alone_and_whoever_stands_in_a_bush()
    {
        var minion = arena.Add<Minion>(Fraction.Blue);
        arena.Add<JungleEntity>(Fraction.Neutral, 1);
        var hero = arena.Hero(Fraction.Red, 2);
        var bush = new BushBuff(hero);
        arena.Run(() => hero.AddUniqueBuff(bush));
        arena.Run(bush.SetBushOff);
        // The monster is the nearer of the two and stands there throughout, so this covers both it
        // and the hidden hero.
        Assert.False(arena.Run(minion.DetectEnemy));
        arena.Run(() => hero.RemoveBuff(ConstantParameter.BuffID_Bush));
        Assert.True(arena.Run(minion.DetectEnemy));

        arena.Run(minion.MoveBackToLane);
        arena.Step(minion);
        // The hero can be seen again, but on the way back he is passed over like the monster.
        Assert.Null(minion.attackTarget);
    }

    [Fact]
    public void Lured_away_from_its_lanes_end_it_goes_back()
    {
        var (minion, end) = (arena.Add<Minion>(Fraction.Blue), new Vector3(12, 0, 0));
        minion.waypoint.Add(end);
        arena.Play(5);
        // The waypoint is used up here, so the minion must find its way back later without it.
        Assert.Equal((LivingEntityState.Idle, false), (minion.state, minion.HasWaypoint()));

        var hero = arena.Hero(Fraction.Red, 7);
        arena.Play(1);
        Assert.Same(hero, minion.attackTarget);
        // Puts the hero out of reach, which ends the chase.
        arena.Run(() => hero.Warp(new Vector3(100, 0, 0)));
        arena.Play(7);

        Assert.InRange(minion.DistanceTo(end), 0, 1);
    }

    public void Dispose() => arena.Dispose();
}
