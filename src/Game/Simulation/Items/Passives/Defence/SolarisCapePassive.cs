/*
 * Burns the foes that the base class passes to Burn, except towers, which don't show the hit
 * effect either.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation.Passives;

/// <summary>A wide burning aura.</summary>
sealed class SolarisCapePassive(int id, HeroBase hero) : BurningAuraPassive(id, hero, radius: 6, solarisCapeVfxPrefabPath)
{
    protected override void Burn(LivingEntity foe)
    {
        if (foe is Tower) return;
        foe.netController?.RpcHitVfx(solarisCapeHitVfxPrefabPath);
        // At level 10 a hero takes 130, other foes 234.
        Hero.DealMagical(foe, percent: 0, (80 + 5 * Level) * (foe is HeroBase ? 1 : 1.8f), DamageType.Overtime_Magical_Damage);
    }
}
