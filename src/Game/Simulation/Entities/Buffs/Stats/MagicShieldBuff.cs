namespace Tidehold.Game.Simulation;

/// <summary>A shield against magic. All of an owner's magic shields are one pool, and the first to end takes it along.</summary>
public class MagicShieldBuff(int id, LivingEntity owner, float magicShieldAdditionStat, int duration)
    : DurationBuff(id, owner, duration, removeWhenDead: false)
{
    public override void UpdateBuff()
    {
        base.UpdateBuff();
        if (IsHeld && owner.MagicShield <= 0) OnBuffExpire();
    }

    protected override void Begin() => owner.MagicShield += magicShieldAdditionStat;

    protected override void End() => owner.MagicShield = 0;
}
