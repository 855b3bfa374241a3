using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>Cleanses debuffs and grants a moment of immunity. The one spell that works while he is stunned.</summary>
public sealed class PurifySpell(LivingEntity owner) : Spell(owner)
{
    [FromContent] public int immueAbnormalStatusDuration;

    protected override void Cast()
    {
        Player?.RpcPurifyVFX();
        owner.AddUniqueBuff(new PurifyBuff(BuffID_ImmuneAbnormalStatus, owner, immueAbnormalStatusDuration));
    }
}
