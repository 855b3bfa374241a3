/*
 * Gives the owner resistance and attack speed for one shared duration.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>Stands firmer and strikes faster for a while.</summary>
public sealed class RoarSpell(LivingEntity owner) : Spell(owner)
{
    [FromContent] public float resistanceIntensity;
    [FromContent] public float attackSpeedIntensity;
    [FromContent] public int duration;

    protected override void Cast()
    {
        // The duration counts ticks while the effect wants seconds; at 30 ticks a second, 180
        // would become 6.
        owner.ShowEffect(roarVfxPrefabPath, duration / TickRate);
        owner.AddUniqueBuff(new ResistanceBuff(BuffID_Roar_ResistanceUpBuff, owner, resistanceIntensity, duration));
        owner.AddUniqueBuff(new AttackSpeedBuff(BuffID_Roar_AttackSpeedUpBuff, owner, attackSpeedIntensity, duration));
    }
}
