/*
 * Gives the owner a timed percentage bonus to move speed.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>Walks faster for a while.</summary>
public sealed class SprintSpell(LivingEntity owner) : Spell(owner)
{
    /// <summary>
    /// Set here and not in the content, so it stays the same when moveSpeedDuration changes.
    /// </summary>
    const float EffectSeconds = 10;

    [FromContent] public float moveSpeedIntensity;
    [FromContent] public int moveSpeedDuration;

    protected override void Cast()
    {
        Player?.RpcSpeedVFX(EffectSeconds);
        owner.AddUniqueBuff(MoveSpeedBuff.ByPercent(BuffID_Sprint_MoveSpeedUpBuff, owner, moveSpeedIntensity, moveSpeedDuration));
    }
}
