/*
 * Drives the Dragon's fight, one tick for each call of Guard. A hit taken while it has no target
 * goes through AssignTargetByAttacker to TakeOff, which releases the wing blast and holds back its
 * shots while wingAttackTick and then firingTick run down. OnAttack counts the shots in
 * attackCounter, and at three NormalAttackManager starts the fire attack instead of another shot.
 * Until that ends, TickFire takes the place of the usual guarding. Home again without a target, it
 * counts landingTick up and lands.
 */
using Tidehold.Engine.Views;
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>
/// Takes off with a wing blast when it is hurt, shoots from the air, sets the ground on fire after every three shots, and
/// lands when it is back home.
/// </summary>
public sealed partial class Dragon() : GreatMonster(goldShare: 500, expShare: 1000)
{
    /// <summary>
    /// The two pauses follow each other: 40 ticks of take-off, then 20 more, so the first shot can
    /// come on the 60th tick.
    /// </summary>
    const int TakeOffTicks = 40, PauseAfterTakeOff = 20, LandingTicks = 10;
    const float WingDamage = 500, KnockbackDistance = 4;
    const int KnockbackTicks = 6, KnockbackStunTicks = 20;

    /// <summary>Where its mouth is while it hovers; a server has no model to ask.</summary>
    static readonly Vector3 mouth = new(0, 2.6f, 2);

    public Template wingAttackAoePrefab = null!;

    /// <summary>Ticks left of the take-off.</summary>
    public int wingAttackTick;

    /// <summary>Ticks in which it doesn't shoot.</summary>
    public int firingTick;

    public bool isFlying;

    int landingTick;
    Action<LivingEntity>? onShotHit;

    public override int AttackStepsPerTick => 2;

    public override void BeginPlay()
    {
        base.BeginPlay();
        // Who comes back while it flies has missed its take-off.
        if (anim?.Is(JungleActions.IsFlying) == true) model?.Get<ModelView>()?.Size = SetDragonFlyUp.FlyingSize;
    }

    public override void AssignTargetByAttacker(LivingEntity lv, float damageReceive, DamageType damageType)
    {
        // This must run before the base method, which sets attackTarget; afterwards the test for
        // no target would fail and it would stay on the ground.
        if (attackTarget == null && !hasToRunBackToCamp && !inFiringAOEState && wingAttackTick == 0 && !IsDead) TakeOff();
        landingTick = 0;
        base.AssignTargetByAttacker(lv, damageReceive, damageType);
    }

    public override bool NormalAttackManager()
    {
        // It neither shoots nor starts a fire attack during the take-off, the pause after it or a
        // fire attack under way.
        if (wingAttackTick > 0 || firingTick > 0 || inFiringAOEState) return false;
        if (attackCounter < ShotsBeforeFire) return base.NormalAttackManager();
        SpawnAoeFireAttackIndicator();
        return false;
    }

    public override void OnAttack(LivingEntity lv)
    {
        var shot = Launch(attackEntityPrefab!, Object.Position + Vector3.Transform(mouth, Object.Rotation), lv.Object, onShotHit ??= OnShotHit);
        netController?.RpcSetAttackEntityVfxSubscriber(shot.Object, Object);
        isAttacking = false;
        // Shots count when they are launched, whether or not they hit.
        attackCounter++;
    }

    public override void OnDeath()
    {
        base.OnDeath();
        netController?.RpcDestroyVfx(dragonFireVfxPrefabPath);
        // The mark and the burning ground are objects of their own and would outlast it.
        CancelFireAoe();
    }

    protected override void Guard()
    {
        if (wingAttackTick > 0 && --wingAttackTick == 0) firingTick = PauseAfterTakeOff;
        else if (firingTick > 0) firingTick--;
        if (inFiringAOEState)
        {
            // The base method is skipped during a fire attack, so the leash bar has to be drained
            // here or it would stand still.
            TickLeash();
            TickFire();
            return;
        }
        base.Guard();
        // The base method sets IsStopped anew each tick, so the take-off's halt must come after
        // it.
        if (wingAttackTick > 0) agent!.IsStopped = true;
        if (hasToRunBackToCamp) attackCounter = 0;
        else if (isFlying && attackTarget == null && wingAttackTick == 0 && IsAtCamp && ++landingTick >= LandingTicks) Land();
    }

    protected override void Fight(LivingEntity target)
    {
        base.Fight(target);
        // A second step in the same tick, unless the first lost the target or left the attacking
        // state. The bush grace is counted down in both, so its 100 ticks last about 50 here.
        if (state == LivingEntityState.Attacking && attackTarget != null) base.Fight(target);
    }

    protected override void OnKilled(LivingEntity killer)
    {
        base.OnKilled(killer);
        netController?.RpcDragonKilledNotification(killer.netController?.NetId ?? 0, netController.NetId);
        if (killer is HeroBase hero) hero.Player?.RpcSendHeroDragonKill(++hero.dragonKill);
    }

    /// <summary>Hurt again just before it lands, it stays up and makes no second blast.</summary>
    void TakeOff()
    {
        // Set even when it is in the air already, so it holds its fire again though no new blast
        // follows.
        wingAttackTick = TakeOffTicks;
        if (isFlying) return;
        SetFlying(true);
        anim?.Fire(JungleActions.TakeOff);
        SpawnWingAttack();
    }

    void Land()
    {
        landingTick = 0;
        SetFlying(false);
        anim?.Fire(JungleActions.Land);
    }

    void SetFlying(bool value)
    {
        isFlying = value;
        anim?.Set(JungleActions.IsFlying, value);
    }

    void SpawnWingAttack() =>
        SpawnBlow(wingAttackAoePrefab, Object.Position, OnWingHit).netController?.RpcInitializeClientDamageEntity((byte)fraction, Object);

    void OnWingHit(LivingEntity target)
    {
        Maul(target, percent: 100, WingDamage);
        var away = Turn.Unit(target.Object.Position - Object.Position);
        target.AddUniqueBuff(new KnockbackDebuff(target, target.Object.Position + away * KnockbackDistance, KnockbackTicks, KnockbackStunTicks));
    }

    void OnShotHit(LivingEntity target)
    {
        Strike(target);
        CutHealing(target);
    }
}
