/*
 * Begin starts the throw and adds the stun as a buff of its own, so resistance shortens that stun
 * but not this buff.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>Throws its owner into the air and stuns it.</summary>
public class KnockUpDebuff(LivingEntity owner, int knockUpDuration, int stunDuration)
    : ControlDebuff(BuffID_KnockUpDebuff, owner, knockUpDuration + stunDuration, AbnormalStatusType.KnockUp, removeWhenDead: false)
{
    protected override void Begin()
    {
        // An owner spared here still holds the buff until its time is up.
        if (owner.IsDead || owner.IsUnhindered || IsTooBig) return;
        owner.StartStepKnockUp(knockUpDuration, stunDuration);
        owner.AddUniqueBuff(new StunDebuff(BuffID_StunDebuff, owner, stunDuration));
    }
}
