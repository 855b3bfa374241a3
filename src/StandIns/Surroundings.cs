namespace Tidehold.StandIns;

/// <summary>What matters around a hero: whom to fight, where the lane leads, and whether it is safe.</summary>
public sealed class Surroundings
{
    const float Sight = 14, TowerReach = 10.5f, Step = 3, BesideLane = 8, WholeMap = 300;

    /// <summary>From then on the whole side goes down one lane, and thinks again from time to time which.</summary>
    const int TogetherFromTick = 15 * 60 * 20, StepsBetweenPlans = 30 * 20;

    /// <summary>So many heroes share a tower's shots among them, as minions do.</summary>
    const int Group = 3;

    static readonly LaneType[] lanes = [LaneType.Middle, LaneType.Top, LaneType.Bottom, LaneType.Top, LaneType.Bottom];

    readonly List<LivingEntity> near = [];
    HeroBase? known;
    Vector3[] way = [];
    int plan;
    bool isCovered;

    /// <summary>Whom to attack; nobody when only the way ahead is left.</summary>
    public LivingEntity? Target { get; private set; }

    /// <summary>The next place on the lane, as far as the own minions have come.</summary>
    public Vector3 Ahead { get; private set; }

    /// <summary>The own fountain.</summary>
    public Vector3 Home { get; private set; }

    /// <summary>Nobody is in sight who could do harm.</summary>
    public bool IsQuiet { get; private set; }

    public void Look(HeroBase hero, int tick)
    {
        if (known != hero) Learn(hero, lanes[Place(hero) % lanes.Length]);
        if (tick >= TogetherFromTick && plan != tick / StepsBetweenPlans)
        {
            plan = tick / StepsBetweenPlans;
            Learn(hero, WeakestLane(hero));
        }
        LivingEntity.GetLivingEntityInRadius(hero.Scene, hero.Object.Position, Sight, near);
        near.RemoveAll(static unit => unit.IsDead || !unit.isSeen);
        isCovered = near.Exists(unit => unit is Minion && unit.fraction == hero.fraction)
            || near.Count(unit => unit is HeroBase && unit.fraction == hero.fraction) >= Group;
        IsQuiet = !near.Exists(unit => IsEnemy(hero, unit));
        Target = Choose(hero);
        Ahead = NextPlace(hero);
    }

    void Learn(HeroBase hero, LaneType lane)
    {
        known = hero;
        Home = Side(hero).Fountain.Object.Position;
        way = Way(hero, lane);
    }

    static BattlefieldSide Side(HeroBase hero) => hero.Scene.Find<Battlefield>()!.Of(hero.fraction);

    static Vector3[] Way(HeroBase hero, LaneType lane)
    {
        var spawner = Side(hero).MinionSpawners[(int)lane];
        return [spawner.Object.Position, .. spawner.waypoint];
    }

    /// <summary>Where the fewest enemy towers stand; the middle when no lane is weaker.</summary>
    static LaneType WeakestLane(HeroBase hero)
    {
        var units = LivingEntity.GetLivingEntityInRadius(hero.Scene, hero.Object.Position, WholeMap);
        return Enum.GetValues<LaneType>().MinBy(lane => (Towers(Way(hero, lane)), lane != LaneType.Middle));

        int Towers(Vector3[] way) => units.Count(unit => unit is Tower { IsDead: false } and not Nexus
            && unit.fraction != hero.fraction && DistanceToWay(way, unit.Object.Position) < BesideLane);
    }

    /// <summary>Which player of the side this is.</summary>
    static int Place(HeroBase hero) =>
        GameplayManager.clientInstance!.allPlayers.Count(other => other.hero?.fraction == hero.fraction && other.NetId < hero.Player!.NetId);

    static bool IsEnemy(HeroBase hero, LivingEntity unit) => unit.fraction != hero.fraction && unit.fraction != Fraction.Neutral;

    LivingEntity? Choose(HeroBase hero)
    {
        LivingEntity? best = null;
        var bestWorth = 0f;
        foreach (var unit in near)
        {
            if (!IsEnemy(hero, unit) || !unit.IsCanTargeted || IsUnderFire(hero, unit.Object.Position)) continue;
            var worth = Worth(unit) / (1 + Vector3.Distance(unit.Object.Position, hero.Object.Position));
            if (worth > bestWorth) (best, bestWorth) = (unit, worth);
        }
        return best;
    }

    static float Worth(LivingEntity unit) => unit switch
    {
        Nexus => 8,
        Tower => 4,
        HeroBase => 5 - 4 * unit.GetHealthPercent(),
        _ => 1.5f,
    };

    /// <summary>The end of the lane's nearest piece, or where the hero waits for minions that go ahead.</summary>
    Vector3 NextPlace(HeroBase hero)
    {
        var at = hero.Object.Position;
        var piece = 0;
        for (var i = 1; i < way.Length - 1; i++)
            if (DistanceToPiece(way, i, at) < DistanceToPiece(way, piece, at)) piece = i;
        var next = way[piece + 1];
        if (Vector3.Distance(next, at) < 2 && piece + 2 < way.Length) next = way[piece + 2];
        return IsUnderFire(hero, at + Vector3.Normalize(next - at) * Step) ? way[Math.Max(piece - 1, 0)] : next;
    }

    static float DistanceToWay(Vector3[] way, Vector3 at) => Enumerable.Range(0, way.Length - 1).Min(piece => DistanceToPiece(way, piece, at));

    static float DistanceToPiece(Vector3[] way, int piece, Vector3 at)
    {
        var (from, along) = (way[piece], way[piece + 1] - way[piece]);
        var share = Math.Clamp(Vector3.Dot(at - from, along) / along.LengthSquared(), 0, 1);
        return Vector3.Distance(from + along * share, at);
    }

    /// <summary>An enemy tower reaches there, and nobody else takes its shots. Nothing covers anybody at the enemy's fountain.</summary>
    bool IsUnderFire(HeroBase hero, Vector3 place)
    {
        foreach (var unit in near)
            if (unit is Tower && unit.fraction != hero.fraction && (!isCovered || unit is FountainGuardian)
                && Vector3.Distance(unit.Object.Position, place) < MathF.Max(TowerReach, unit.detectionDistance)) return true;
        return false;
    }
}
