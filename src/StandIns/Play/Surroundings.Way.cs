using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.StandIns;

/// <summary>Where the hero belongs: his lane, the place on it, and the towers that need him.</summary>
public sealed partial class Surroundings
{
    /// <summary>How far the next place on the lane is, and how far a hero stands from the centre line.</summary>
    const float Stride = 8, Aside = 2.4f;

    /// <summary>How far from his tower a hero dares alone after a death.</summary>
    const float FarFromTower = 40;

    /// <summary>How near enemies must be to a tower to threaten it, and from how far a hero of another lane comes to help.</summary>
    const float Siege = 11, HelpRange = 24;

    /// <summary>From nearer than this the hero is sooner there on foot than by a recall.</summary>
    const float WalkHome = 65;

    /// <summary>The share of a Nexus that a hero takes while he would be on his way home.</summary>
    const float NearlyFallen = 0.35f;

    /// <summary>With less than this share of its health a tower of the base also calls against minions.</summary>
    const float Weakened = 0.5f;

    /// <summary>One more friend comes to the base each time that nobody has for so long.</summary>
    const int TicksToAnswer = 12 * TicksASecond;

    /// <summary>The side first meets the enemy in the middle, from this tick on it goes down his weakest lane.</summary>
    const int WeakestFromTick = 14 * TicksAMinute, TicksBetweenPlans = 30 * TicksASecond;

    Dictionary<LaneType, Lane> lanes = null!;
    Posts posts = null!;
    Posts.Post post = null!;

    /// <summary>The lane of his post or, once the side goes together, of its plan.</summary>
    Lane lane = null!;
    float aside;

    /// <summary>The last tick at which the base didn't wait for a defender.</summary>
    int answered;

    /// <summary>The period for which the side's common lane was chosen last.</summary>
    int plan;

    /// <summary>The middle first, which is chosen when no lane is better.</summary>
    IEnumerable<Lane> Lanes => [lanes[LaneType.Middle], lanes[LaneType.Top], lanes[LaneType.Bottom]];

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

    /// <summary>A tower that needs the hero, the Nexus before all others and then those of the base.</summary>
    LivingEntity? BesiegedTower() => IsWinningTheRace ? null
        : all.Where(unit => unit is Tower and not FountainGuardian && IsFriend(unit) && NeedsHelp(unit)).MaxBy(static unit => (unit is Nexus, IsOfBase(unit)));

    /// <summary>At the enemy's Nexus, while that has less health left than the own, or falls sooner than the hero would be home.</summary>
    bool IsWinningTheRace => near.Exists(unit => unit is Nexus { IsCanTargeted: true } && IsEnemy(unit)
        && all.Exists(own => own is Nexus && IsFriend(own) && MathF.Max(own.GetHealthPercent(), NearlyFallen) > unit.GetHealthPercent()));

    /// <summary>
    /// The hero guards the towers of his post against any enemy, and others nearby against threats. The base calls from anywhere:
    /// one defender for each threat, a free one besides while the nearest fights elsewhere, and one for any number of minions that could break it.
    /// </summary>
    bool NeedsHelp(LivingEntity tower)
    {
        var attackers = Attackers(tower);
        if (attackers.Count == 0) return false;
        if (!IsTogether && lane.Contains(tower.Object.Position)) return true;
        var threats = attackers.Count(IsThreat);
        if (threats > 0 && IsWithin(tower, Here, IsTogether ? 2 * HelpRange : HelpRange)) return true;
        return IsOfBase(tower) && CanBreak(attackers, tower) && IsAmongNearest(tower, Math.Max(1, threats));
    }

    /// <summary>Small minions hardly scratch a tower of the base, and it shoots them by itself.</summary>
    bool CanBreak(List<LivingEntity> attackers, LivingEntity tower) => attackers.Exists(IsThreat)
        || ((tower is Nexus || tower.GetHealthPercent() < Weakened) && attackers.Exists(static enemy => enemy.Object.Tag == Tags.BigMinion));

    /// <summary>Nobody waits for a friend who idles, nor long for one who doesn't come. Who is free doesn't wait for one who fights elsewhere.</summary>
    bool IsAmongNearest(LivingEntity tower, int count)
    {
        var isFree = !FightsElsewhere(hero, tower);
        return posts.Awake.Count(other => !other.IsDead && other.DistanceTo(tower) < hero.DistanceTo(tower) && !(isFree && FightsElsewhere(other, tower)))
            < count + (tick - answered) / TicksToAnswer;
    }

    /// <summary>He is away from the tower, and so is an enemy hero near him.</summary>
    bool FightsElsewhere(HeroBase friend, LivingEntity tower) => !IsWithin(friend, tower.Object.Position, Sight)
        && all.Exists(enemy => enemy is HeroBase && IsEnemy(enemy) && IsWithin(enemy, friend.Object.Position, Sight) && !IsWithin(enemy, tower.Object.Position, Siege));

    /// <summary>Notes since when the base waits for a defender.</summary>
    void WatchBase()
    {
        if (!all.Exists(tower => IsFriend(tower) && IsOfBase(tower) && CanBreak(Attackers(tower), tower) && !IsDefended(tower))) answered = tick;

        bool IsDefended(LivingEntity tower) => all.Exists(friend => friend is HeroBase && IsFriend(friend) && IsWithin(friend, tower.Object.Position, Siege));
    }

    List<LivingEntity> Attackers(LivingEntity tower) => all.FindAll(enemy => IsEnemy(enemy) && IsWithin(enemy, tower.Object.Position, Siege));

    static bool IsOfBase(LivingEntity tower) => tower is Nexus || tower.GetDatabaseStatsName() == BattlefieldTemplates.TowerOf(3);

    /// <summary>Behind the foremost own minion or tower of the lane, short of where an enemy tower would shoot.</summary>
    Vector3 NextPlace()
    {
        var front = Foremost(static unit => unit is Minion or MiniBoss or Tower);
        var progress = lane.ProgressOf(Here);
        var goal = IsInGroup && IsTogether ? progress + Stride : front - hero.GetCalculatedStats(StatsType.attackRange) / 2;
        goal = Math.Clamp(Math.Min(goal, Math.Min(FarthestAlone(), ShortOfSheltered())), progress - Stride, progress + Stride);
        while (goal > progress - Stride && IsUnderFire(lane.At(goal, aside))) goal--;
        return lane.At(goal, aside);
    }

    /// <summary>The more careful the hero is, the nearer he stays to the foremost own tower while no friend is around.</summary>
    float FarthestAlone()
    {
        var caution = Nerve.CautionOf(hero);
        if (caution == 0 || near.Exists(unit => unit is HeroBase && unit != hero && IsFriend(unit))) return float.MaxValue;
        return Foremost(static unit => unit is Tower) + float.Lerp(FarFromTower, 0, caution);
    }

    /// <summary>Out of reach of the enemy heroes whom he leaves alone at their towers.</summary>
    float ShortOfSheltered() => near.Where(unit => IsEnemy(unit) && IsSheltered(unit))
        .Select(enemy => lane.ProgressOf(enemy.Object.Position) - enemy.GetCalculatedStats(StatsType.attackRange) - Wary)
        .DefaultIfEmpty(float.MaxValue).Min();

    /// <summary>How far along the lane the first own unit of a kind stands.</summary>
    float Foremost(Func<LivingEntity, bool> isOfKind) => all.Where(unit => IsFriend(unit) && isOfKind(unit) && lane.Contains(unit.Object.Position))
        .Select(unit => lane.ProgressOf(unit.Object.Position)).DefaultIfEmpty().Max();
}
