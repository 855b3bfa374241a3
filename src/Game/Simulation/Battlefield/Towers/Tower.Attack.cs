namespace Tidehold.Game.Simulation;

/// <summary>Whom the tower shoots, and how hard.</summary>
public partial class Tower
{
    const float GrowthPerHit = 1.5f;

    /// <summary>Hits in a row on the hero that it shoots.</summary>
    public int continuousAttack = 1;

    /// <summary>The target that these hits are counted on.</summary>
    LivingEntity? counted;

    /// <summary>
    /// The hero whom it shot before, and its hits on him. A shot that was in the air when the tower turned away from him still
    /// counts on from there.
    /// </summary>
    (LivingEntity? Target, int Hits) before;

    /// <summary>Where its line of attack starts, from its feet.</summary>
    public Vector3 offet = new(0, 5, 0);

    /// <summary>A tower keeps its target as long as it can, and only then looks for another.</summary>
    public override void IdealBehaviour()
    {
        if (isStunning || IsMatchOver) return;
        if (state == LivingEntityState.Attacking)
        {
            if (attackTarget is not { IsCanTargeted: true } target || target.fraction == fraction || !IsInAttackRange())
            {
                attackTarget = null;
                State = LivingEntityState.Idle;
                return;
            }
            NormalAttackManager();
        }
        LookForTarget();
    }

    public override bool DetectEnemy()
    {
        var choice = TargetOpponentMinionFirst();
        if (choice != attackTarget) SwitchTo(choice);
        if (choice != null) netController?.RpcAssignTarget(choice.netController?.NetId ?? 0);
        return choice != null;
    }

    public override void TurnOn(LivingEntity attacker)
    {
        if (attacker != attackTarget) SwitchTo(attacker);
    }

    /// <summary>The nearest minion or mini-boss; without any the nearest enemy. Monsters of the jungle are none.</summary>
    public LivingEntity? TargetOpponentMinionFirst()
    {
        var found = Around(GetCalculatedStats(StatsType.attackRange));
        LivingEntity? other = null;
        for (var i = 0; i < found.Count; i++)
        {
            if (found[i] is Minion or MiniBoss) return found[i];
            if (found[i].fraction != Fraction.Neutral) other ??= found[i];
        }
        return other;
    }

    protected void LookForTarget()
    {
        if (!IsAttacking() && attackTarget == null) State = LivingEntityState.Idle;
        if (state == LivingEntityState.Idle && DetectEnemy()) State = LivingEntityState.Attacking;
    }

    /// <summary>Takes a target, whose hits count anew, and moves the line of attack that players see; a line to the tower itself means none.</summary>
    void SwitchTo(LivingEntity? target)
    {
        if (continuousAttack > 0) before = (counted, continuousAttack);
        if (before.Target == target) before = default;
        (attackTarget, counted, continuousAttack) = (target, target, 0);
        netController?.RpcSetTowerAttackLine(Object.Position + offet, (target ?? this).netController?.NetId ?? 0);
    }

    void CalculationAttackDamage(LivingEntity target, DamageType damageType)
    {
        var hits = target == counted ? continuousAttack : target == before.Target ? before.Hits : target is HeroBase ? 1 : 0;
        normalStats[StatsType.physicalDamage] = originalStats[StatsType.physicalDamage] * MathF.Pow(GrowthPerHit, hits);
        // A burn, as that of the red buff, is no shot.
        if (damageType != DamageType.Overtime_True_Damage) additionPercent = 100;
    }

    void CountHitsOnHero(List<LivingEntity> targets, DamageType damageType)
    {
        if (targets is not [HeroBase hero, ..]) return;
        if (hero == counted) continuousAttack++;
        else if (hero == before.Target) before.Hits++;
    }
}
