namespace Tidehold.Game.Simulation;

/// <summary>
/// A unit that a player steers: four skills, two spells, levels, items, death and return. Its rules run on the server;
/// clients hold a replica that the controller's calls keep up to date.
/// </summary>
public partial class HeroBase : LivingEntity
{
    const int TicksToSpecialIdle = 80;

    public PlayerControllerTidehold? playerController;
    public KillStreakManager killStreakManager = null!;

    public Vector3 respawnPosition;

    /// <summary>Client: the server lets the hero do nothing now.</summary>
    public bool clientIsStop;

    /// <summary>What its player locked on, for skills that need somebody.</summary>
    public SceneObject? mainTarget
    {
        get => field.Live();
        set;
    }

    /// <summary>Idle ticks so far; after enough of them the special idle animation plays.</summary>
    public int specialIdleTriggerTick;

    public override PlayerControllerTidehold? Player => playerController;
    public override float AimHeight => 1.85f;
    public override float EffectScale => 1;

    /// <summary>The player's connection; null while he is away.</summary>
    public Connection? Owner => netController?.Identity.Owner;

    public override void BeginPlay()
    {
        killStreakManager = new KillStreakManager(this);
        base.BeginPlay();
        agent?.HoldsGround = true;
        expOnKilled = ExpPerLevel;
        playerController ??= Object.Get<PlayerControllerTidehold>();
        entityLevel = 1;
        foreach (var skill in new[] { skill1, skill2, skillUltimate }) skill.skillLevel = skill.cooldownTick = 0;
        respawnPosition = updatedPosition = Object.Position;
        lookRot = Object.Rotation;
        if (!IsClient) Player?.RpcSendGoldAmount(gold);
        if (statsUpOnLevelUpDatabase is { } growth) statsUpOnLevelUp = new BasicStats(growth.stats.stats);
        Subscribe();
        if (!IsClient) TrackScore();
        InstallKit();
    }

    void Subscribe()
    {
        onDealNormalDamageCallback.Add(ShowFirstHit);
        onUseSkillCallBack.Add(ShowHits);
        onGetDamageCallback.Add(AssignTargetNearbyAlliesByAttacker);
        onDealNormalDamageCallback.Add((hit, _) => Blink(hit));
        onUseSkillCallBack.Add((hit, _, _) => Blink(hit));
        onGetDamageCallback.Add(RegisterDamageEvent);

        onMoveCallback.Add(ResetIdleTimer);
        onMoveCallback.Add(() => sentYaw = float.NaN);
        onDealNormalDamageCallback.Add((_, _) => ResetIdleTimer());
        onUseSkillCallBack.Add((_, _, _) => ResetIdleTimer());
        onKilledCallback.Add(_ => ResetIdleTimer());
        onGetDamageCallback.Add((_, _, _) => ResetIdleTimer());
    }

    public override void Tick()
    {
        base.Tick();
        TickSwing();
        if (!IsDead) ExpLevelManager();
        anim?.Set(ActionNames.IsDead, HasFallen);
        TickItemCooldowns();
        TickSpecialIdle();
        isCalculatedVelocityThisFrame = false;
    }

    /// <summary>One tick of what the hero does, between its buffs and its cooldowns.</summary>
    public override void BehaviourManager()
    {
        if (GameplayManager.GetGameplayByID(gameRoomID) is not { } room) return;
        if (room.gameState == GameplayManager.GameState.End)
        {
            if (agent != null) agent.IsStopped = true;
            return;
        }
        if (!IsDead) anim?.Set(ActionNames.IsMoving, velocityCustom != Vector3.Zero);
        else Die();
        if (IsStopped || IsCarried) return;
        if (resetAttackAnimationTimer > 0) resetAttackAnimationTimer--;
        else if (resetAttackAnimationTimer == 0)
        {
            resetAttackAnimationTimer = -1;
            anim?.Set(ActionNames.AttackIndex, 0);
        }
        if (noCommandTick > 0) noCommandTick--;
        if (IsDead) return;
        TickTurn();
        CheckHeroAttackTargetCanBeTarget();
        if (isAttacking) HeroAttackManager();
        // A skill stops the hero where it stands, but not for good.
        else if (agent is { IsStopped: true }) agent.IsStopped = false;
    }

    public void SetMainTarget(SceneObject? target) => mainTarget = target;

    void ResetIdleTimer() => specialIdleTriggerTick = 0;

    void TickSpecialIdle()
    {
        if (IsDead || IsStopped || waitForAttackAnimator)
        {
            ResetIdleTimer();
            return;
        }
        if (specialIdleTriggerTick++ < TicksToSpecialIdle) return;
        anim?.Fire(ActionNames.SpecialIdle);
        ResetIdleTimer();
    }

    void ShowFirstHit(List<LivingEntity> hit, DamageType type)
    {
        if (hit.Count > 0 && hit[0].IsLive()) Player?.RpcSpawnHitVFX(hit[0].Object);
    }

    void ShowHits(List<LivingEntity> hit, float mana, string skill)
    {
        foreach (var target in hit)
            if (target.IsLive()) Player?.RpcSpawnHitVFX(target.Object);
    }

    void Blink(List<LivingEntity> hit)
    {
        if (Owner == null) return;
        foreach (var target in hit)
            if (target.IsLive()) target.netController?.TargetSetGlowBlinking(Owner);
    }
}
