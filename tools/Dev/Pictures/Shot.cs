using Tidehold.Game.Simulation.Maps;

namespace Tidehold.Dev.Pictures;

/// <summary>A moment of a match that is worth a picture.</summary>
/// <param name="IsNow">Whether the player's hero is in it, as his own client sees him.</param>
/// <param name="Stage">What the server does to bring it about.</param>
/// <param name="Settle">Seconds between that and the picture.</param>
sealed record Shot(string Name, Func<HeroBase, bool> IsNow, Action<HeroBase>? Stage = null, double Settle = 0)
{
    const float Near = 11;

    public static Shot Fight { get; } = new("fight", static hero =>
        (Count<HeroBase>(hero, enemies: true), Count<HeroBase>(hero, enemies: false)) is ( >= 2, >= 3) or ( >= 3, >= 2));

    /// <summary>The set that a reviewer looks at, in the order in which a match brings it.</summary>
    public static IReadOnlyList<Shot> All(BattleMap map) =>
    [
        new("start", static _ => true, Settle: 2),
        new("lane", static hero => Count<Minion>(hero, enemies: true) >= 3 && Count<Minion>(hero, enemies: false) >= 2),
        new("bush", static hero => !hero.IsDead, hero => hero.Warp(Nearest(hero, map.Blue.Bushes.Select(bush => bush.At))), Settle: 1.5),
        new("fog", static hero => !hero.IsDead, hero => hero.Warp(map.Viewpoints[0].At), Settle: 1.5),
        new("tower", static hero => Count<Tower>(hero, enemies: true) >= 1),
        new("ruin", static hero => !hero.IsDead && Count<Tower>(hero, enemies: true) >= 1, static hero => NearestEnemyTower(hero).Health = 0, Settle: 0.25),
        Fight,
        new("dead", static hero => !hero.IsDead, static hero => hero.Health = 0, Settle: 2),
        new("victory", static _ => true, Win, Settle: 4.2),
    ];

    static int Count<T>(HeroBase hero, bool enemies) where T : LivingEntity =>
        hero.IsDead ? 0 : LivingEntity.GetLivingEntityInRadius(hero.Scene, hero.Object.Position, Near)
            .Count(unit => unit is T { IsDead: false } && unit.fraction != hero.fraction == enemies);

    static LivingEntity NearestEnemyTower(HeroBase hero) =>
        LivingEntity.GetLivingEntityInRadius(hero.Scene, hero.Object.Position, 2 * Near).First(unit => unit is Tower && unit.fraction != hero.fraction);

    static void Win(HeroBase hero)
    {
        var nexus = EnemyNexus(hero);
        var winners = hero.Scene.Roots.Select(root => root.Get<HeroBase>()).Where(other => other?.fraction == hero.fraction);
        foreach (var (i, winner) in winners.Index()) winner!.Warp(nexus.Object.Position + Vector3.Transform(Vector3.UnitZ * 4.5f, Turn.Yaw(100 + 40 * i)));
        nexus.Health = 0;
    }

    static Nexus EnemyNexus(HeroBase hero)
    {
        var match = hero.Scene.Find<GameplayManager>()!;
        return (hero.fraction == Fraction.Blue ? match.redNexus : match.blueNexus)!;
    }

    static Vector3 Nearest(HeroBase hero, IEnumerable<Vector3> places) =>
        places.MinBy(place => Vector3.DistanceSquared(place, hero.Object.Position));
}
