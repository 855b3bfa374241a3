namespace Tidehold.Game.Simulation;

/// <summary>A shield against all damage. All of an owner's shields are one pool; when it is used up, they all end.</summary>
public class DamageShieldBuff(int id, LivingEntity owner, float damageShieldAdditionStat, int duration)
    : DurationBuff(id, owner, duration, removeWhenDead: false)
{
    public override void UpdateBuff()
    {
        base.UpdateBuff();
        if (IsHeld && owner.DamageShield <= 0) OnBuffExpire();
    }

    protected override void Begin() => owner.DamageShield += damageShieldAdditionStat;

    protected override void End() => owner.DamageShield -= damageShieldAdditionStat;
}
