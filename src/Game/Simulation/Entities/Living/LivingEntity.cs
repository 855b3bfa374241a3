using Tidehold.Engine.Ground;

namespace Tidehold.Game.Simulation;

/// <summary>
/// A unit that has health and fights. Its tick runs its buffs, its behaviour, its skills and its regeneration, always in
/// that order; skills, items and buffs take part through its callbacks.
/// </summary>
public partial class LivingEntity : BaseEntity
{
    const int DefaultAreaMask = 7;
    const int LockAreaMask = 8;

    /// <summary>The unit's navigation agent.</summary>
    public NavAgent? agent;

    /// <summary>Its level, at most 15.</summary>
    public int entityLevel;

    /// <summary>The heroes that have hurt this unit, in the order of their first blow.</summary>
    public readonly List<HeroBase> heroSubscripter = [];

    /// <summary>Ticks until the next <see cref="onCallbackEverySec"/>.</summary>
    public int currentTick = ConstantParameter.TicksASecond;

    public readonly TickList<BaseSkill> appliedCooldownSkill = new();
    public readonly TickList<BaseSkill> appliedCastingSkill = new();

    /// <summary>The unit's position has been sent to its match's vision.</summary>
    public bool visionSignal;

    Action? updateVision;

    /// <summary>The controller of the player who steers the unit; null for all but heroes.</summary>
    public virtual PlayerControllerTidehold? Player => null;

    /// <summary>The height above its feet at which shots, bars and effects aim.</summary>
    public virtual float AimHeight => 1;

    /// <summary>The size of effects on the unit.</summary>
    public virtual float EffectScale => 0.5f;

    public override void BeginPlay()
    {
        base.BeginPlay();
        if (IsClient) Listen(GameplayManager.clientOnlyOnChangeFraction, UpdateUIFraction);
        if (model != null) modelLocalPos = model.LocalPosition;
        onKilledCallback.Add(SharedExpCalculator);
        onKilledCallback.Add(SharedGoldCalculator);
        FindBars();
        PlaceEffects();
        agent = Object.Get<NavAgent>();
        if (agent != null) agent.AreaMask = DefaultAreaMask;
        if (dataBase != null)
        {
            originalStats = new BasicStats(dataBase.stats.stats);
            sentStrength = (originalStats[StatsType.physicalDamage], originalStats[StatsType.magicalDamage],
                originalStats[StatsType.physicalDefense], originalStats[StatsType.magicalDefense]);
            CalculateLevelUpStat(entityLevel);
            SetAgentSpeed(walkSpeed = GetCalculatedStats(StatsType.walkSpeed));
        }
        onGetDamageCallback.Add(ReportDamage);
    }

    public override void Tick()
    {
        BuffManager();
        BehaviourManager();
        CooldownSkillManager();
        CastingManager();
        StatsRegenManager();
        HealingPopManager();
        if (--currentTick <= 0)
        {
            currentTick = ConstantParameter.TicksASecond;
            onCallbackEverySec.Invoke();
            if (this is not HeroBase) SendStrength();
        }
        ThreadInvoker.instance.EnqueueVisionCommandToQueueAction(updateVision ??= UpdateVision);
        DropFromSight();
        UpdateWalkSpeed();
        FlushHeroStats();
    }

    public override void TickClientOnly()
    {
        var isGone = IsDead || Holds(ConstantParameter.BuffID_IsReviving);
        Vision?.UpdatePositionOnly(VisionRecord(VisionData.Updated, GroundPosition, isGone));
    }

    public void AddSkillCooldown(BaseSkill skill)
    {
        if (!appliedCooldownSkill.Contains(skill)) appliedCooldownSkill.Add(skill);
    }

    public void AddCastingSkill(BaseSkill skill) => appliedCastingSkill.Add(skill);

    public void CooldownSkillManager() => appliedCooldownSkill.Step(static skill => skill.UpdateCooldown());

    public void CastingManager() => appliedCastingSkill.Step(static skill => skill.UpdateCasting());

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        foreach (var shot in spentShots) shot.Object.Remove();
        foreach (var buff in appliedBuff.ToArray()) buff.Release();
    }

    void UpdateVision()
    {
        if (IsRemoved) return;
        visionSignal = true;
        Vision?.UpdatePositionOnly(VisionRecord(VisionData.Updated, GroundPosition));
    }

    /// <summary>Heroes lose a chosen target that their side no longer sees.</summary>
    void DropFromSight()
    {
        if (fraction == Fraction.Spectator) return;
        for (var i = 0; i < heroSubscripter.Count; i++)
        {
            var hero = heroSubscripter[i];
            if (hero.currentTarget != this) continue;
            var seer = fraction == Fraction.Neutral ? hero.fraction : fraction.Opponent();
            if (!IsSeenByFraction(seer)) hero.currentTarget = null;
        }
    }
}
