using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.StandIns;

/// <summary>What matters around a hero: whom to fight, where on its lane it belongs, and whether it is safe.</summary>
public sealed class Surroundings
{
    const float Sight = 14;

    /// <summary>Kept beyond a tower's reach.</summary>
    const float TowerMargin = 1.5f;

    /// <summary>How far the next place on the lane is, and how far a hero stands from the centre line.</summary>
    const float Stride = 8, Aside = 2.4f;

    /// <summary>How far beyond the reach of a stronger enemy a fresh hero stays, and a careful one.</summary>
    const float Wary = 2, VeryWary = 9;

    /// <summary>How far from his tower a hero dares alone after a death.</summary>
    const float FarFromTower = 40;

    /// <summary>How near enemies must be to a tower to threaten it, and from how far a hero of another lane comes to help.</summary>
    const float Siege = 11, HelpRange = 24;

    /// <summary>Until then towers are left to the minions: heroes earn their levels first.</summary>
    const int SiegeFromTick = 2 * TicksAMinute;

    /// <summary>From then on the whole side goes together: first to meet the enemy in the middle, later down his weakest lane.</summary>
    const int TogetherFromTick = 10 * TicksAMinute, WeakestFromTick = 14 * TicksAMinute, TicksBetweenPlans = 30 * TicksASecond;

    /// <summary>So many heroes share a tower's shots among them, as minions do.</summary>
    const int Group = 3;

    /// <summary>Below this share of his health a hero is followed under his tower.</summary>
    const float NearlyDead = 0.2f;

    readonly List<LivingEntity> all = [], near = [];
    readonly List<JungleEntity> monsters = [];
    readonly List<DamageEntity> marks = [];
    readonly Wounds wounds = new();
    HeroBase hero = null!;
    Dictionary<LaneType, Lane> lanes = null!;
    Posts posts = null!;
    Posts.Post post = null!;

    /// <summary>The lane of his post or, once the side goes together, of its plan.</summary>
    Lane lane = null!;
    float aside;
    int tick;

    /// <summary>The period for which the side's common lane was chosen last.</summary>
    int plan;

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

    Vector3 Here => hero.Object.Position;
    bool IsTogether => tick >= TogetherFromTick;
    bool IsInGroup => near.Count(unit => unit is HeroBase && IsFriend(unit)) >= Group;

    /// <summary>The middle first, which is chosen when no lane is better.</summary>
    IEnumerable<Lane> Lanes => [lanes[LaneType.Middle], lanes[LaneType.Top], lanes[LaneType.Bottom]];

    public void Look(HeroBase looker, int gameTick)
    {
        tick = gameTick;
        if (hero != looker) TakePost(looker);
        Gather();
        wounds.Watch(hero, [.. near.OfType<HeroBase>().Where(IsEnemy)]);
        ChooseLane();

        IsQuiet = !near.Exists(IsEnemy);
        var besieged = BesiegedTower();
        IsNeededAtTower = besieged != null && all.Exists(enemy => IsThreat(enemy) && IsWithin(enemy, besieged.Object.Position, Siege));
        var mustYield = IsUnderFire(Here) || near.Exists(IsTooStrong) || (wounds.Attacker is { } attacker && !IsWorthFighting(attacker));
        var mustLeave = mustYield || (besieged != null && wounds.Attacker == null && !IsWithin(besieged, Here, Sight));
        Target = mustLeave ? null : wounds.Attacker ?? near.Where(IsFairGame).MaxBy(Worth);
        Ahead = mustYield ? lane.At(lane.ProgressOf(Here) - Stride, aside) : besieged?.Object.Position ?? NextPlace();
    }

    /// <summary>An enemy tower reaches there, and aims at the hero or has nobody else to shoot.</summary>
    public bool IsUnderFire(Vector3 place) => near.Exists(unit => unit is Tower tower && IsEnemy(tower) && Reaches(tower, place) && !IsBusy(tower));

    /// <summary>An enemy tower that can be hurt, within a distance.</summary>
    public LivingEntity? OpenTowerWithin(float distance) =>
        all.Find(unit => unit is Tower { IsCanTargeted: true } && IsEnemy(unit) && IsWithin(unit, Here, distance));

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

    void TakePost(HeroBase looker)
    {
        hero = looker;
        var side = hero.Scene.Find<Battlefield>()!.Of(hero.fraction);
        lanes = Enum.GetValues<LaneType>().ToDictionary(static type => type, type => new Lane(side, type));
        var seats = GameplayManager.clientInstance!.allPlayers.OrderBy(static player => player.NetId).Select(static player => player.hero).OfType<HeroBase>();
        posts = new Posts(seats.Where(IsFriend), lanes);
        post = posts.Of(hero);
        (aside, Home) = (post.Aside * Aside, side.Fountain.Object.Position);
    }

    /// <summary>The hero keeps to his post until the side goes together, and always joins an own mini-boss nearby.</summary>
    void ChooseLane()
    {
        posts.Watch(tick);
        if (!IsTogether) lane = post.Lane;
        else if (plan != tick / TicksBetweenPlans)
        {
            plan = tick / TicksBetweenPlans;
            lane = tick < WeakestFromTick ? lanes[LaneType.Middle] : WeakestLane();
        }
        if (all.Find(unit => unit is MiniBoss && IsFriend(unit) && IsWithin(unit, Here, HelpRange)) is { } miniBoss)
            lane = Lanes.FirstOrDefault(other => other.Contains(miniBoss.Object.Position)) ?? lane;
    }

    /// <summary>Where the fewest enemy towers stand; the middle when no lane is weaker.</summary>
    Lane WeakestLane() =>
        Lanes.MinBy(other => all.Count(unit => unit is Tower and not Nexus && IsEnemy(unit) && other.Contains(unit.Object.Position)))!;

    LivingEntity? BesiegedTower() => all.Find(unit => unit is Tower and not FountainGuardian && IsFriend(unit) && NeedsHelp(unit));

    /// <summary>The hero guards the towers of his post against any enemy, and others nearby against threats.</summary>
    bool NeedsHelp(LivingEntity tower)
    {
        var isAtPost = !IsTogether && lane.Contains(tower.Object.Position);
        var isNear = IsWithin(tower, Here, IsTogether ? 2 * HelpRange : HelpRange);
        return all.Exists(enemy => IsEnemy(enemy) && IsWithin(enemy, tower.Object.Position, Siege) && (isAtPost || (isNear && IsThreat(enemy))));
    }

    /// <summary>Behind the foremost own minion or tower of the lane, short of where an enemy tower would shoot.</summary>
    Vector3 NextPlace()
    {
        var front = all.Where(unit => unit is Minion or MiniBoss or Tower && IsFriend(unit) && lane.Contains(unit.Object.Position))
            .Select(unit => lane.ProgressOf(unit.Object.Position)).DefaultIfEmpty().Max();
        var progress = lane.ProgressOf(Here);
        var goal = IsInGroup && IsTogether ? progress + Stride : front - hero.GetCalculatedStats(StatsType.attackRange) / 2;
        goal = Math.Clamp(Math.Min(goal, FarthestAlone()), progress - Stride, progress + Stride);
        while (goal > progress - Stride && IsUnderFire(lane.At(goal, aside))) goal--;
        return lane.At(goal, aside);
    }

    /// <summary>The more careful the hero is, the nearer he stays to the foremost own tower while no friend is around.</summary>
    float FarthestAlone()
    {
        var caution = Nerve.CautionOf(hero);
        if (caution == 0 || near.Exists(unit => unit is HeroBase && unit != hero && IsFriend(unit))) return float.MaxValue;
        var tower = all.Where(unit => unit is Tower && IsFriend(unit) && lane.Contains(unit.Object.Position))
            .Select(unit => lane.ProgressOf(unit.Object.Position)).DefaultIfEmpty().Max();
        return tower + float.Lerp(FarFromTower, 0, caution);
    }

    bool IsFairGame(LivingEntity unit) => IsEnemy(unit) && unit.IsCanTargeted && !IsUnderFire(PlaceToStrike(unit)) && !IsSheltered(unit)
        && (unit is not HeroBase enemy || Nerve.Dares(hero, enemy, near));

    /// <summary>An attacker is answered wherever no tower would turn on the hero for it; from others he withdraws.</summary>
    bool IsWorthFighting(HeroBase attacker) => IsFairGame(attacker)
        || (attacker.IsCanTargeted && !near.Exists(unit => unit is Tower tower && IsEnemy(tower) && Reaches(tower, PlaceToStrike(attacker))));

    /// <summary>An enemy hero who could strike at any moment, and whom the hero doesn't dare to fight.</summary>
    bool IsTooStrong(LivingEntity unit) => unit is HeroBase enemy && IsEnemy(enemy)
        && IsWithin(enemy, Here, enemy.GetCalculatedStats(StatsType.attackRange) + float.Lerp(Wary, VeryWary, Nerve.CautionOf(hero))) && !Nerve.Dares(hero, enemy, near);

    /// <summary>Until the side goes together, heroes are safe under their towers unless they are nearly dead.</summary>
    bool IsSheltered(LivingEntity unit) => unit is HeroBase && !IsTogether && unit.GetHealthPercent() >= NearlyDead
        && near.Exists(other => other is Tower tower && IsEnemy(tower) && Reaches(tower, unit.Object.Position));

    /// <summary>The first place on the hero's way to a unit from which his attack reaches it.</summary>
    Vector3 PlaceToStrike(LivingEntity unit) =>
        Vector3.Lerp(unit.Object.Position, Here, MathF.Min(1, hero.GetCalculatedStats(StatsType.attackRange) / unit.DistanceTo(Here)));

    /// <summary>What a target is worth by its kind and its wounds; distance makes it less.</summary>
    float Worth(LivingEntity unit) => unit switch
    {
        Nexus => 8,
        MiniBoss => 5,
        Tower => 4,
        HeroBase => 7 - 4 * unit.GetHealthPercent(),
        _ => 2 - unit.GetHealthPercent() / 2,
    } / (3 + unit.DistanceTo(Here));

    /// <summary>Others take its shots. Nothing covers anybody at the enemy's fountain.</summary>
    bool IsBusy(Tower tower)
    {
        if (tick < SiegeFromTick || tower is FountainGuardian || tower.attackTarget == hero) return false;
        return (IsTogether && IsInGroup)
            || near.Exists(unit => unit is Minion or MiniBoss && IsFriend(unit) && IsWithin(unit, tower.Object.Position, tower.detectionDistance));
    }

    bool IsFriend(LivingEntity unit) => unit.fraction == hero.fraction;

    bool IsEnemy(LivingEntity unit) => !IsFriend(unit) && unit.fraction != Fraction.Neutral;

    bool IsThreat(LivingEntity unit) => unit is HeroBase or MiniBoss && IsEnemy(unit);

    static bool Reaches(Tower tower, Vector3 place) => IsWithin(tower, place, tower.detectionDistance + TowerMargin);

    static bool IsWithin(LivingEntity unit, Vector3 place, float distance) => Vector3.DistanceSquared(unit.Object.Position, place) < distance * distance;
}
