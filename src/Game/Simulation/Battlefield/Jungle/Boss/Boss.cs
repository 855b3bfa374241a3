using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>
/// Never leaves its spot. While its target is in reach it runs through one cycle: a spike, a burst, then bites. Its killer may
/// summon the mini-boss.
/// </summary>
public sealed partial class Boss() : GreatMonster(goldShare: 2000, expShare: 2000)
{
    /// <summary>Ticks of the cycle.</summary>
    const int SpikeTick = 0, BurstTick = 30, FirstBiteTick = 151, CycleTicks = 311;

    const float SpikeDamage = 1000, SpikeLift = 0.1f, HealingPerSecond = 0.1f;
    const int SpikeKnockUpTicks = 20, SpikeStunTicks = 40;

    public Template spikePrefab = null!;

    /// <summary>Where it is in its cycle, which pauses while the target is out of reach.</summary>
    public int attackTickCounter;

    /// <summary>How long a target may be out of reach, all in all.</summary>
    public float secondsToSleep = 3;

    /// <summary>Ticks until it heals next; null while it doesn't heal.</summary>
    int? healingTick;

    public override bool NormalAttackManager()
    {
        if (attackHitSignal && attackTarget is { } target) DeliverBlow(target);
        if (!isBursting)
            switch (attackTickCounter)
            {
                case SpikeTick: Spike(); break;
                case BurstTick: BeginBurst(); break;
                case >= FirstBiteTick: NormalAttackInterval(); break;
                default: isAttacking = false; break;
            }
        attackTickCounter = (attackTickCounter + 1) % CycleTicks;
        return true;
    }

    public override void OnAttack(LivingEntity lv)
    {
        base.OnAttack(lv);
        CutHealing(lv);
    }

    protected override void Guard()
    {
        agent!.HoldsGround = true;
        if (Object.Position != campPosition) agent.Warp(campPosition);
        TickBurst();
        if (IsInAttackRange())
        {
            if (!isAttacking) Face(attackTarget!);
            NormalAttackManager();
        }
        else if (attackTarget != null)
        {
            SetBar(barValue - TickSeconds / secondsToSleep);
            if (barValue <= 0) attackTarget = null;
        }
        if (attackTarget == null && barValue < 1) Reset();
        TickHealing();
    }

    protected override void OnKilled(LivingEntity killer)
    {
        base.OnKilled(killer);
        netController?.RpcBossKilledNotification(killer.netController?.NetId ?? 0, netController.NetId);
        KillGrantBuffSummon(killer);
        EndBurstEffects();
    }

    static void KillGrantBuffSummon(LivingEntity lv)
    {
        if (lv.Live() is not HeroBase hero) return;
        hero.AddUniqueBuff(new MiniBossBuff(hero));
        hero.Player?.RpcSendHeroBossKill(++hero.bossKill);
    }

    void Reset()
    {
        SetBar(1);
        Object.Rotation = campRotation;
        (attackTickCounter, healingTick) = (0, 0);
    }

    void TickHealing()
    {
        if (attackTarget != null || GetHealthPercent() >= 1) healingTick = null;
        if (healingTick == null || healingTick-- > 0) return;
        Health += GetCalculatedStats(StatsType.maxHealth) * HealingPerSecond;
        healingTick = TicksASecond - 1;
    }

    void Spike()
    {
        if (attackTarget is not { } target) return;
        isAttacking = true;
        anim?.Fire(JungleActions.Spike);
        var at = target.Object.Position + Vector3.UnitY * SpikeLift;
        var spike = SpawnBlow(spikePrefab, at, OnSpikeHit);
        netController?.RpcBossSpikeAoeVfx(at);
        spike.netController?.RpcInitializeClientDamageEntity((byte)fraction, Object);
    }

    void OnSpikeHit(LivingEntity target)
    {
        Maul(target, percent: 100, SpikeDamage);
        target.AddUniqueBuff(new KnockUpDebuff(target, SpikeKnockUpTicks, SpikeStunTicks));
    }

    /// <summary>One tick of biting. Unlike other units' swings, its own go by its attack speed.</summary>
    void NormalAttackInterval()
    {
        if (attackTarget is not { IsDead: false })
        {
            attackTarget = null;
            return;
        }
        if (attackTick < GetCalculatedStats(StatsType.attackDuration))
        {
            if (attackTick == 0) BeginSwing();
            attackTick += SwingSpeed;
        }
        else if (attackCooldownTick < GetCalculatedStats(StatsType.attackCooldown)) attackCooldownTick += SwingSpeed;
        else (isAttacking, attackTick) = (false, 0);
    }
}
