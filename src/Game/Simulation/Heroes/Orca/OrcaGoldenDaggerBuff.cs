/*
 * Waits on Orca's first-damage callback for a strike that hits somebody, deals one extra blow to
 * those struck, then expires.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>Orca's next attack that reaches somebody is a critical blow of true damage.</summary>
public sealed class OrcaGoldenDaggerBuff(Orca orca, float bonusAD, float rawDamage, int duration)
    : DurationBuff(BuffID_Orca_GoldenDagger, orca, duration, removeWhenDead: false)
{
    protected override void Begin() => Listen(orca.onDealNormalDamageFirstCallback, OnUse);

    void OnUse(List<LivingEntity> struck, DamageType type)
    {
        // An empty strike doesn't spend the buff, nor does one whose flag is already set; LandBlow
        // clears that flag after each attack.
        if (struck.Count == 0 || orca.isCalDamage) return;
        orca.AoeAttacK(struck, bonusAD, rawDamage, DamageType.Normal_True_Critical_Physical_Damage);
        orca.isCalDamage = true;
        OnBuffExpire();
    }
}
