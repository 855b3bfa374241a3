using System.Numerics;
using Tidehold.Game.Simulation;

namespace Tidehold.StandIns;

/// <summary>What matters around a hero: whom to fight, where the lane leads, and which way home is.</summary>
public sealed class Surroundings
{
    const float Sight = 14, TowerReach = 10, Step = 3;

    readonly List<LivingEntity> near = [];
    Vector3[] way = [];
    bool isCovered;

    /// <summary>Whom to attack; nobody when only the way ahead is left.</summary>
    public LivingEntity? Target { get; private set; }

    /// <summary>The next place on the lane, as far as the own minions have come.</summary>
    public Vector3 Ahead { get; private set; }

    /// <summary>The own fountain.</summary>
    public Vector3 Home { get; private set; }

    public void Look(HeroBase hero)
    {
        if (way.Length == 0) Learn(hero);
        LivingEntity.GetLivingEntityInRadius(hero.Scene, hero.Object.Position, Sight, near);
        isCovered = near.Exists(unit => unit is Minion && unit.fraction == hero.fraction && !unit.IsDead);
        Target = Choose(hero);
        Ahead = NextPlace(hero);
    }

    void Learn(HeroBase hero)
    {
        var field = hero.Scene.Find<Battlefield>()!;
        var side = field.Of(hero.fraction);
        var lane = side.MinionSpawners[(int)(hero.netController!.NetId % 3)];
        Home = side.Fountain.Object.Position;
        way = [lane.Object.Position, .. lane.waypoint];
    }

    LivingEntity? Choose(HeroBase hero)
    {
        LivingEntity? best = null;
        var bestWorth = 0f;
        foreach (var unit in near)
        {
            if (unit.fraction == hero.fraction || unit.fraction == Fraction.Neutral || unit.IsDead || !unit.IsCanTargeted) continue;
            if (unit is Tower && !isCovered) continue;
            var worth = Worth(unit) / (1 + Vector3.Distance(unit.Object.Position, hero.Object.Position));
            if (worth > bestWorth) (best, bestWorth) = (unit, worth);
        }
        return best;
    }

    static float Worth(LivingEntity unit) => unit switch
    {
        Nexus => 4,
        Tower => 2,
        HeroBase => 3 - 2 * unit.Health / unit.GetCalculatedStats(StatsType.maxHealth),
        _ => 1.5f,
    };

    /// <summary>The end of the lane's nearest piece, or where the hero waits for minions that go ahead.</summary>
    Vector3 NextPlace(HeroBase hero)
    {
        var at = hero.Object.Position;
        var piece = 0;
        for (var i = 1; i < way.Length - 1; i++)
            if (DistanceToPiece(i, at) < DistanceToPiece(piece, at)) piece = i;
        var next = way[piece + 1];
        if (Vector3.Distance(next, at) < 2 && piece + 2 < way.Length) next = way[piece + 2];
        return IsUnderFire(hero, at + Vector3.Normalize(next - at) * Step) ? way[Math.Max(piece - 1, 0)] : next;
    }

    float DistanceToPiece(int piece, Vector3 at)
    {
        var (from, along) = (way[piece], way[piece + 1] - way[piece]);
        var share = Math.Clamp(Vector3.Dot(at - from, along) / along.LengthSquared(), 0, 1);
        return Vector3.Distance(from + along * share, at);
    }

    /// <summary>An enemy tower reaches there, and no minion takes its shots.</summary>
    bool IsUnderFire(HeroBase hero, Vector3 place)
    {
        if (isCovered) return false;
        foreach (var unit in near)
            if (unit is Tower { IsDead: false } && unit.fraction != hero.fraction && Vector3.Distance(unit.Object.Position, place) < TowerReach) return true;
        return false;
    }
}
