using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.StandIns;

/// <summary>What matters around a hero: whom to fight, where on its lane it belongs, and whether it is safe.</summary>
public sealed partial class Surroundings
{
    const float Sight = 14;

    /// <summary>Kept beyond a tower's reach.</summary>
    const float TowerMargin = 1.5f;

    /// <summary>From then on the whole side goes together.</summary>
    const int TogetherFromTick = 10 * TicksAMinute;

    /// <summary>So many heroes share a tower's shots among them, as minions do.</summary>
    const int Group = 3;

    readonly List<LivingEntity> all = [], near = [];
    readonly List<JungleEntity> monsters = [];
    readonly List<DamageEntity> marks = [];
    readonly Wounds wounds = new();
    HeroBase hero = null!;
    int tick;

    /// <summary>Whom to attack; null when only the way ahead is left.</summary>
    public LivingEntity? Target { get; private set; }

    /// <summary>The next place to walk to: behind the own minions, or to a tower under attack.</summary>
    public Vector3 Ahead { get; private set; }

    /// <summary>The own fountain.</summary>
    public Vector3 Home { get; private set; }

    /// <summary>When the hero was hurt last.</summary>
    public double LastWound => wounds.LastAt;

    /// <summary>Nobody is in sight who could do harm.</summary>
    public bool IsQuiet { get; private set; }

    /// <summary>The living units in sight.</summary>
    public IReadOnlyList<LivingEntity> Near => near;

    /// <summary>The living heroes that the side sees.</summary>
    public IEnumerable<HeroBase> Heroes => all.OfType<HeroBase>();

    /// <summary>The monsters in the camps, seen or not: a player would count on his minimap.</summary>
    public IReadOnlyList<JungleEntity> Monsters => monsters;

    /// <summary>The area attacks of the Dragon and the Boss.</summary>
    public IReadOnlyList<DamageEntity> Marks => marks;

    /// <summary>An enemy hero or mini-boss attacks an own tower nearby.</summary>
    public bool IsNeededAtTower { get; private set; }

    /// <summary>The base needs the hero, who is far away.</summary>
    public bool IsCalledHome { get; private set; }

    /// <summary>The base needs the hero, however near he is: nothing in the jungle is worth it.</summary>
    public bool IsNeededAtBase { get; private set; }

    Vector3 Here => hero.Object.Position;
    bool IsTogether => tick >= TogetherFromTick;
    bool IsInGroup => near.Count(unit => unit is HeroBase && IsFriend(unit)) >= Group;

    public void Look(HeroBase looker, int gameTick)
    {
        tick = gameTick;
        if (hero != looker) TakePost(looker);
        Gather();
        wounds.Watch(hero, [.. near.OfType<HeroBase>().Where(IsEnemy)]);
        ChooseLane();
        WatchBase();

        IsQuiet = !near.Exists(IsEnemy);
        var besieged = BesiegedTower();
        IsNeededAtTower = besieged != null && all.Exists(enemy => IsThreat(enemy) && IsWithin(enemy, besieged.Object.Position, Siege));
        IsNeededAtBase = besieged != null && IsOfBase(besieged);
        IsCalledHome = IsNeededAtBase && !IsWithin(besieged!, Here, WalkHome);
        var mustYield = IsUnderFire(Here) || near.Exists(IsTooStrong) || (wounds.Attacker is { } attacker && !IsWorthFighting(attacker));
        var mustLeave = mustYield || (besieged != null && wounds.Attacker == null && !IsWithin(besieged, Here, Sight));
        Target = mustLeave ? null : wounds.Attacker ?? near.Where(IsFairGame).MaxBy(Worth);
        Ahead = mustYield ? lane.At(lane.ProgressOf(Here) - Stride, aside) : besieged?.Object.Position ?? NextPlace();
    }

    void Gather()
    {
        all.Clear();
        monsters.Clear();
        marks.Clear();
        var roots = hero.Scene.Roots;
        for (var i = 0; i < roots.Count; i++)
        {
            var entity = roots[i].Get<BaseEntity>();
            if (entity is LivingEntity { IsDead: false, isSeen: true } unit) all.Add(unit);
            if (entity is JungleEntity { IsCanTargeted: true } monster) monsters.Add(monster);
            if (entity is DamageEntity mark) marks.Add(mark);
        }
        near.Clear();
        near.AddRange(all.Where(unit => IsWithin(unit, Here, Sight)));
    }

    bool IsFriend(LivingEntity unit) => unit.fraction == hero.fraction;

    bool IsEnemy(LivingEntity unit) => !IsFriend(unit) && unit.fraction != Fraction.Neutral;

    bool IsThreat(LivingEntity unit) => unit is HeroBase or MiniBoss && IsEnemy(unit);

    static bool Reaches(Tower tower, Vector3 place) => IsWithin(tower, place, tower.detectionDistance + TowerMargin);

    static bool IsWithin(LivingEntity unit, Vector3 place, float distance) => Vector3.DistanceSquared(unit.Object.Position, place) < distance * distance;
}
