using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>
/// Its owner stands in a bush. While the bush hides it (<see cref="BaseBuff.isActive"/>), each blow that it deals shows it for
/// a second.
/// </summary>
public sealed class BushBuff(LivingEntity owner) : PermanentBuff(BuffID_Bush, owner, removeWhenDead: true)
{
    const int TicksShown = TicksASecond;

    /// <summary>Ticks that the owner is still shown for its last blow.</summary>
    int shown;

    /// <summary>The victim of that hit.</summary>
    LivingEntity? struck;

    /// <summary>Nobody but the owner's side is in the bush: it hides the owner.</summary>
    public void SetBushOn()
    {
        isActive = true;
        if (shown == 0) SetHidden(true);
    }

    /// <summary>Both sides are in the bush: it hides nobody.</summary>
    public void SetBushOff()
    {
        isActive = false;
        SetHidden(false);
    }

    /// <summary>A monster is in the bush with a side: it hides nobody.</summary>
    public void SetBushOff(Fraction f)
    {
        isActive = false;
        owner.netController?.RpcSetHiddenFromVisionInBushAccordingToFraction(false, (int)f);
        owner.SetHiddenFromVisionInBush(false, owner.fraction);
        owner.Player?.RpcSendHiddenStatus(false);
    }

    /// <summary>The owner is no longer invisible: from now on the bush alone decides who sees it.</summary>
    public void TakeOverFromInvisibility() => owner.SetHiddenFromVisionInBush(isActive && shown == 0, owner.fraction);

    public override void UpdateBuff()
    {
        if (shown == 0 || --shown > 0) return;
        // Hitting a unit in a bush keeps the attacker revealed until the bush changes.
        if (!isActive || struck.Live()?.Holds(BuffID_Bush) == true) return;
        SetHidden(true);
    }

    protected override void Begin()
    {
        Listen(owner.onDealDamageCallback, OnDealDamage);
        owner.netController?.RpcSetBushShader(true);
    }

    protected override void End()
    {
        isActive = false;
        SetHidden(false);
        owner.netController?.RpcSetBushShader(false);
    }

    void OnDealDamage(LivingEntity receiver, float damage, DamageType type)
    {
        struck = receiver;
        if (isActive && shown == 0) SetHidden(false);
        shown = TicksShown;
    }

    void SetHidden(bool isHidden)
    {
        owner.netController?.RpcSetHiddenFromVisionInBush(isHidden);
        owner.SetHiddenFromVisionInBush(isHidden, owner.fraction);
        owner.Player?.RpcSendHiddenStatus(isHidden);
    }
}
