using System.Numerics;
using Tidehold.Engine.Net;
using Tidehold.Game.Net;

namespace Tidehold.Game.Simulation;

/// <summary>
/// A unit that a player steers: four skills, two spells, levels, items, death and return. Its rules run on the server;
/// clients hold a copy that the controller's calls keep up to date.
/// </summary>
public partial class HeroBase : LivingEntity
{
    const float turnPerStep = 0.25f;
    const int stepsToSpecialIdle = 80;

    public PlayerControllerTidehold? playerController;
    public KillStreakManager killStreakManager = null!;
    public float gold;
    public float totalGoldGain;

    /// <summary>What the hero turns to, a quarter of the way each step.</summary>
    public Quaternion lookRot = Quaternion.Identity;

    public Vector3 respawnPosition;

    /// <summary>Client: the server lets the hero do nothing now.</summary>
    public bool clientIsStop;

    /// <summary>What its player locked on, for skills that need somebody.</summary>
    public SceneObject? mainTarget
    {
        get => field.Live();
        set;
    }

    /// <summary>Steps of standing about; after many the hero does something to pass the time.</summary>
    public int specialIdleTriggerTick;

    /// <summary>Left of each item skill's cooldown, by buff, so that buying the item anew doesn't renew it.</summary>
    public readonly Dictionary<int, int> cooldownItemSkill = [];

    /// <summary>The player's chosen set of items, and what of it is still to be bought.</summary>
    public List<string> fullSelectedBuild = [], currentSelectedBuild = [];

    readonly List<int> cooldownKeys = [];
    Vector3 updatedPosition, velocity;
    bool isVelocityKnown;
    float toldYaw = float.NaN;

    public override PlayerControllerTidehold? Player => playerController;
    public override float AimHeight => 1.85f;
    public override float EffectScale => 1;

    /// <summary>The player's connection; nothing while he is away.</summary>
    public Connection? Owner => netController?.Identity.Owner;

    /// <summary>All gold comes and goes through here.</summary>
    public float Gold
    {
        get => gold;
        set
        {
            totalGoldGain += MathF.Max(value - gold, 0);
            gold = value;
        }
    }

    /// <summary>Pays the hero. Its player sees the sum rise from where it comes.</summary>
    public void Earn(float amount, LivingEntity from, bool isSeen = true)
    {
        Gold += amount;
        if (isSeen) Player?.TargetSendGoldPop(null, amount, from.Object.Position, from.netController?.NetId ?? 0);
        Player?.RpcSendGoldAmount(Gold);
    }

    /// <summary>How far the hero moved in the last step.</summary>
    public Vector3 velocityCustom
    {
        get
        {
            if (isVelocityKnown) return velocity;
            velocity = Object.Position - updatedPosition;
            updatedPosition = Object.Position;
            isVelocityKnown = true;
            return velocity;
        }
    }

    public override void BeginPlay()
    {
        killStreakManager = new KillStreakManager(this);
        base.BeginPlay();
        expOnKilled = expPerLevel;
        playerController ??= Object.Get<PlayerControllerTidehold>();
        entityLevel = 1;
        foreach (var skill in new[] { skill1, skill2, skillUltimate }) skill.skillLevel = skill.cooldownTick = 0;
        respawnPosition = updatedPosition = Object.Position;
        lookRot = Object.Rotation;
        if (!IsClient) Player?.RpcSendGoldAmount(gold);
        if (statsUpOnLevelUpDatabase is { } growth) statsUpOnLevelUp = new BasicStats(growth.stats.stats);
        Subscribe();
        if (!IsClient) CountDeeds();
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

        onMoveCallback.Add(Stir);
        onMoveCallback.Add(() => toldYaw = float.NaN);
        onDealNormalDamageCallback.Add((_, _) => Stir());
        onUseSkillCallBack.Add((_, _, _) => Stir());
        onKilledCallback.Add(_ => Stir());
        onGetDamageCallback.Add((_, _, _) => Stir());
    }

    public override void Tick()
    {
        base.Tick();
        if (!IsDead) ExpLevelManager();
        anim?.Set("isDead", IsDead || isReviving);
        StepItemCooldowns();
        PassTheTime();
        isVelocityKnown = false;
    }

    /// <summary>One step of what the hero does, between its buffs and its cooldowns.</summary>
    public override void BehaviourManager()
    {
        if (GameplayManager.GetGameplayByID(gameRoomID) is not { } room) return;
        if (room.gameState == GameplayManager.GameState.End)
        {
            if (agent != null) agent.IsStopped = true;
            return;
        }
        if (!IsDead) anim?.Set("isMoving", velocityCustom != Vector3.Zero);
        else Die();
        if (IsStopped) return;
        if (resetAttackAnimationTimer > 0) resetAttackAnimationTimer--;
        else if (resetAttackAnimationTimer == 0)
        {
            resetAttackAnimationTimer = -1;
            anim?.Set("attackIndex", 0);
        }
        if (noCommandTick > 0) noCommandTick--;
        if (IsDead) return;
        TurnStep();
        CheckHeroAttackTargetCanBeTarget();
        if (isAttacking) HeroAttackManager();
        // A skill stops the hero where it stands, but not for good.
        else if (agent is { IsStopped: true }) agent.IsStopped = false;
    }

    /// <summary>Turns the hero at once, and with it all its copies.</summary>
    public void Face(Vector3 direction)
    {
        Player?.RpcForceSendSkillRotation(direction);
        lookRot = Object.Rotation = Turn.Along(direction, Object.Rotation);
        SendRotation();
    }

    /// <summary>Stays as it stands, but tells where a skill without aim goes.</summary>
    public void FaceAhead()
    {
        Player?.RpcForceSendSkillRotation(Object.Forward);
        lookRot = Object.Rotation;
    }

    /// <summary>Walks there, unless a blow is on its way.</summary>
    public void Move(Vector3 destination)
    {
        if (!IsInCommandAttacking()) SetDestination(destination);
    }

    public void SetDestination(Vector3 point)
    {
        if (agent != null) agent.Destination = point;
    }

    public void SetMainTarget(SceneObject? target) => mainTarget = target;

    public void OnAddCooldownSkill(int id, int cooldown) => cooldownItemSkill[id] = cooldown;

    public int OnGetCooldownSkillItem(int id) => cooldownItemSkill.GetValueOrDefault(id);

    public virtual void SetPassiveSkillIsActive(bool v) { }

    /// <summary>Turns the copies along. A hero that strikes on in one direction tells it once.</summary>
    protected void SendRotation()
    {
        var yaw = Turn.YawOf(Object.Rotation);
        if (MathF.Abs(yaw - toldYaw) < 1) return;
        toldYaw = yaw;
        Player?.RpcForceSendRotation(yaw);
    }

    /// <summary>A quarter of the way to where the hero looks.</summary>
    void TurnStep() => Object.Rotation = Quaternion.Slerp(Object.Rotation, lookRot, turnPerStep);

    void Stir() => specialIdleTriggerTick = 0;

    void PassTheTime()
    {
        if (IsDead || IsStopped)
        {
            Stir();
            return;
        }
        if (specialIdleTriggerTick++ < stepsToSpecialIdle) return;
        anim?.Fire("specialIdle");
        Stir();
    }

    void StepItemCooldowns()
    {
        if (cooldownItemSkill.Count == 0) return;
        cooldownKeys.AddRange(cooldownItemSkill.Keys);
        foreach (var id in cooldownKeys)
            if (--cooldownItemSkill[id] < 0) cooldownItemSkill.Remove(id);
        cooldownKeys.Clear();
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
        foreach (var target in hit)
            if (target.IsLive()) target.netController?.TargetSetGlowBlinking(null);
    }
}
