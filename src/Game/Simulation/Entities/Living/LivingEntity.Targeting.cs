using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>Target selection.</summary>
public partial class LivingEntity
{
    /// <summary>How far away the unit notices its enemies.</summary>
    public float detectionDistance;

    readonly List<LivingEntity> noticed = [];

    /// <summary>The unit's target; null once that is removed.</summary>
    public LivingEntity? attackTarget
    {
        get => field.Live();
        set;
    }

    public virtual bool DetectEnemy()
    {
        SetTargetFromNearestEnemy(
            GetAllLivingEntitiesOfOpponentInRadius(Scene, Object.Position, fraction, detectionDistance, isAoe: false, noticed));
        return attackTarget != null;
    }

    /// <summary>Takes as its target a hero who has hurt one of its side.</summary>
    public virtual void TurnOn(LivingEntity attacker) => attackTarget = attacker;

    /// <summary>Takes the nearest as its target; with an empty list it keeps the one it has.</summary>
    public LivingEntity? SetTargetFromNearestEnemy(List<LivingEntity> enemies)
    {
        LivingEntity? nearest = null;
        var shortest = float.MaxValue;
        for (var i = 0; i < enemies.Count; i++)
            if (DistanceSquared(enemies[i]) is var distance && distance < shortest) (nearest, shortest) = (enemies[i], distance);
        if (nearest != null) attackTarget = nearest;
        return nearest;
    }

    /// <summary>The choice of a unit that prefers a tag; only some kinds have one.</summary>
    public virtual LivingEntity? TargetingLogic(string tag, List<LivingEntity>? targets) => null;

    /// <summary>Prefers the tag only among those that were the nearest so far: in a list sorted by distance the first one wins.</summary>
    public LivingEntity? SetTargetFromNearestEnemyWithTag(string tag, List<LivingEntity> enemies)
    {
        LivingEntity? nearest = null, tagged = null;
        var shortest = float.MaxValue;
        for (var i = 0; i < enemies.Count; i++)
        {
            var enemy = enemies[i];
            if (!enemy.IsCanTargeted) continue;
            var distance = DistanceSquared(enemy);
            if (distance >= shortest) continue;
            (nearest, shortest) = (enemy, distance);
            if (enemy.Object.Tag == tag) tagged = enemy;
        }
        return tagged ?? nearest;
    }

    /// <summary>The choice by a player's setting; the nearer of two equals. Those with the tag come first, whatever the others offer.</summary>
    /// <param name="mode">A <see cref="HeroBase.AttackTargetModeEnum"/>.</param>
    public LivingEntity? SetTargetFromSettingWithTag(string tag, List<LivingEntity> allEnemy, byte mode) =>
        Choose(allEnemy, (HeroBase.AttackTargetModeEnum)mode, tag) ?? Choose(allEnemy, (HeroBase.AttackTargetModeEnum)mode, tag: null);

    /// <summary>An unknown mode takes the last of the list.</summary>
    LivingEntity? Choose(List<LivingEntity> enemies, HeroBase.AttackTargetModeEnum mode, string? tag)
    {
        LivingEntity? best = null;
        var lowest = (Measure: float.MaxValue, Distance: float.MaxValue);
        foreach (var enemy in enemies)
        {
            if (!enemy.IsCanTargeted || (tag != null && enemy.Object.Tag != tag)) continue;
            var rank = (Measure(enemy, mode), DistanceSquared(enemy));
            if (!Enum.IsDefined(mode) || rank.CompareTo(lowest) < 0) (best, lowest) = (enemy, rank);
        }
        return best;
    }

    static float Measure(LivingEntity enemy, HeroBase.AttackTargetModeEnum mode) => mode switch
    {
        HeroBase.AttackTargetModeEnum.LowHpPercent => enemy.GetHealthPercent(),
        HeroBase.AttackTargetModeEnum.LowHp => enemy.Health,
        _ => 0,
    };

    /// <summary>Client: whom the player's next attack will strike.</summary>
    public bool HasPredictedTarget(string tag, byte mode)
    {
        if (!IsClient)
        {
            Peer.Log.Warning("ignored: LivingEntity::HasPredictedTarget needs an active client");
            return false;
        }
        var reach = GetCalculatedStats(StatsType.attackRange);
        var radius = attackType == AttackType.Range ? reach * 1.5f : (reach - AttackRangeAdditveFromTower) * 2;
        var enemies = GetLivingEntityInRadius(Scene, Object.Position, radius, noticed);
        // A melee hero reaches the Nexus from beyond that radius.
        foreach (var unit in GetLivingEntityInRadius(Scene, Object.Position, reach + AttackRangeAdditveFromNexus, Peer.State<Found>().Units))
            if (IsInReach(unit) && !enemies.Contains(unit)) enemies.Add(unit);
        Keep(enemies, fraction, static (unit, side) => unit.fraction != side && unit.isSeen);
        attackTarget = SetTargetFromSettingWithTag(tag, enemies, mode);
        return attackTarget != null;
    }

    public void CheckAttackTargetCanBeTarget()
    {
        if (attackTarget is { } target && (target.IsInvisibility || !target.IsCanTargeted)) attackTarget = null;
    }

    public bool IsSeenByFraction(Fraction f) => f switch
    {
        Fraction.Blue => isSeenBlueServer,
        Fraction.Red => isSeenRedServer,
        _ => true,
    };

    /// <summary>Whether the unit's side sees its target; it forgets one that is out of sight.</summary>
    public bool IsTargetSeenBySelfFraction()
    {
        if (attackTarget is not { } target || target.IsSeenByFraction(fraction)) return true;
        attackTarget = null;
        return false;
    }

    public bool IsInAttackRange() => attackTarget is { } target && IsInReach(target);

    public bool IsInReach(LivingEntity target) => IsTargetInAttackRange(Object.Position, target.Object.Position, ReachAgainst(target));

    /// <summary>The one rule of reach, from centre to centre: a melee unit strikes a tower at its wall.</summary>
    public float ReachAgainst(LivingEntity target) => GetCalculatedStats(StatsType.attackRange) + (attackType, target) switch
    {
        (AttackType.Melee, Nexus) => AttackRangeAdditveFromNexus,
        (AttackType.Melee, Tower) => AttackRangeAdditveFromTower,
        _ => 0,
    };

    public static bool IsTargetInAttackRange(Vector3 from, Vector3 to, float radius) => Vector3.Distance(from, to) <= radius;

    float DistanceSquared(LivingEntity other) => Vector3.DistanceSquared(Object.Position, other.Object.Position);
}
