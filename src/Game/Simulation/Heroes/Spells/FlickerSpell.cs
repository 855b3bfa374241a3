/*
 * Warps the owner along his facing and shows an effect at both ends.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>Blinks along the aim.</summary>
public sealed class FlickerSpell(LivingEntity owner) : Spell(owner, SkillTargetType.AOETarget), IRelocator
{
    [FromContent] public float relocateRange;

    public override float Reach => relocateRange;
    public override float AimWidth => BodyWidth;

    /// <summary>Without aim it goes straight ahead, not towards an enemy.</summary>
    public override bool CanTarget(LivingEntity unit) => false;

    public void Relocate(LivingEntity lv, Vector3 newPos)
    {
        lv.Warp(newPos);
        ShowEffectAt(flickerVfxPrefabPath, lv.Object.Position, seconds: 1);
    }

    protected override void Cast()
    {
        // Must come before the warp, while the position is still the place he leaves; Relocate
        // shows the other effect where he arrives.
        ShowEffectAt(flickerVfxPrefabPath, owner.Object.Position, seconds: 1);
        // Asks for the full relocateRange, however near the aim was.
        Relocate(owner, owner.Object.Position + owner.Object.Forward * relocateRange);
    }
}
