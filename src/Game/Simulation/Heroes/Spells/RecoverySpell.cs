/*
 * Restores nothing at once but puts two buffs on the owner, one for health and one for mana.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>Every hero's own: health and mana come back over a few seconds.</summary>
public sealed class RecoverySpell(LivingEntity owner) : Spell(owner, isRecovery: true)
{
    [FromContent] public int recoveryDuration;
    [FromContent] public float recoveryIntensity;

    protected override void Cast()
    {
        // The flat healing is zero in both buffs, which leaves the amount to recoveryIntensity.
        owner.AddUniqueBuff(new RecoveryHpBuff(
            BuffID_Recovery_RecoveryHpBuff, owner, recoveryDuration, healingPerSec: 0, recoveryIntensity, timeSecToHealing: 1, isShowNotic: true));
        owner.AddUniqueBuff(new RecoveryMpBuff(BuffID_Recovery_RecoveryMpBuff, owner, recoveryDuration, healingPerSec: 0, recoveryIntensity));
    }
}
