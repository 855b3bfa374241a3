using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>Throws its owner back to a place and stuns it where it lands.</summary>
public class KnockbackDebuff(LivingEntity owner, Vector3 knockbackPosition, int knockbackDuration, int stunDuration)
    : ControlDebuff(BuffID_KnockbackDebuff, owner, knockbackDuration + stunDuration, AbnormalStatusType.Knockback, removeWhenDead: false)
{
    protected override void Begin()
    {
        if (owner.IsDead || owner.IsUnhindered || IsTooBig) return;
        owner.StartStepKnockback(owner.Object.Position, knockbackPosition, knockbackDuration / TickRate, stunDuration);
    }
}
