/*
 * Checks which units the radius searches return, and in what order. Units are placed at known
 * distances from the origin, put into states such as dead, unseen, immortal or invisible, and then
 * searched for within a radius of 5. Opponents and Around wrap the calls so that they run inside
 * the arena.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Tests.Simulation.Entities;

public sealed class QueryTests : IDisposable
{
    readonly Arena arena = new();

    [Fact]
    public void Towers_are_found_a_little_further_out()
    {
        // With a radius of 5 the tower at 6.2 is found, while the minion at 5.1 is not. The nearer
        // unit comes first in the result.
        var tower = arena.Add<Tower>(Fraction.Red, 6.2f);
        arena.Unit(Fraction.Red, 0, 5.1f);
        var near = arena.Unit(Fraction.Red, 0, 4.9f);

        Assert.Equal([near, tower], Opponents(Fraction.Blue));
    }

    [Fact]
    public void Each_query_keeps_its_own_kind()
    {
        var ally = arena.Unit(Fraction.Blue, 1);
        var enemy = arena.Unit(Fraction.Red, 2);
        var monster = arena.Unit(Fraction.Neutral, 3);
        var hero = arena.Hero(Fraction.Red, 4);
        var corpse = arena.Unit(Fraction.Red, 1);
        var unseen = arena.Unit(Fraction.Red, 1.5f);
        var immortal = arena.Unit(Fraction.Red, 2.5f);
        unseen.isSeenBlueServer = false;
        arena.Run(() =>
        {
            corpse.Health = 0;
            immortal.AddUniqueBuff(new ImmortalBuff(BuffID_Immortal, -1));
        });

        // Seen from Blue, neutral units count as opponents. The dead, unseen and immortal are left
        // out, and the rest come nearest first.
        Assert.Equal([enemy, monster, hero], Opponents(Fraction.Blue));
        // The skill search takes in the unseen, the immortal and even the dead, and skips just the
        // monster of its own side. Its order is not checked, as Ordered rearranges the result.
        Assert.Equal([ally, enemy, unseen, immortal, hero, corpse], Ordered(Around(LivingEntity.GetAllLivingEntitiesOfOpponentInRadiusWithSkill, Fraction.Neutral)));
        // Towers also find the unseen unit, but neither the immortal nor the dead.
        Assert.Equal([unseen, enemy, monster, hero], Around(LivingEntity.GetAllLivingEntitiesOfOpponentInRadiusByTower, Fraction.Blue));
        Assert.Equal([ally], Around(LivingEntity.GetAllLivingEntitiesOfAlliesInRadius, Fraction.Blue));
        // The 0 given here does not keep the hero, 4 away, from being found.
        Assert.Equal([hero], arena.Run(() => LivingEntity.GetHeroesOfOpponentInRadius(arena.Match.Scene, Vector3.Zero, Fraction.Blue, 0)));
        Assert.Equal(7, arena.Run(() => LivingEntity.GetLivingEntityInRadius(arena.Match.Scene, Vector3.Zero, 5)).Count);

        LivingEntity[] Ordered(List<LivingEntity> found) => [.. new[] { ally, enemy, unseen, immortal, hero, corpse, monster }.Where(found.Contains)];
    }

    [Fact]
    public void The_invisible_are_found_only_by_blows_that_need_no_sight()
    {
        var hidden = arena.Unit(Fraction.Red, 1);
        arena.Run(() => hidden.AddUniqueBuff(new InvisibilityBuff(BuffID_Invisibility, hidden, 100)));

        Assert.Empty(Opponents(Fraction.Blue));
        Assert.Equal([hidden], Opponents(Fraction.Blue, isAoe: true));
    }

    List<LivingEntity> Opponents(Fraction side, bool isAoe = false) =>
        arena.Run(() => LivingEntity.GetAllLivingEntitiesOfOpponentInRadius(arena.Match.Scene, Vector3.Zero, side, 5, isAoe));

    /// <summary>
    /// The queries take an optional list last; a delegate call cannot leave it out, so null is
    /// passed.
    /// </summary>
    List<LivingEntity> Around(Func<Engine.Scene, Vector3, Fraction, float, List<LivingEntity>?, List<LivingEntity>> query, Fraction side) =>
        arena.Run(() => query(arena.Match.Scene, Vector3.Zero, side, 5, null));

    public void Dispose() => arena.Dispose();
}
