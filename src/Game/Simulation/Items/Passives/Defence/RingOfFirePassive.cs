using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation.Passives;

/// <summary>A small burning aura. Its hits count as attacks for the other passives.</summary>
sealed class RingOfFirePassive(int id, HeroBase hero) : BurningAuraPassive(id, hero, radius: 4, ringOfFirePassiveVfxPrefabPath)
{
    protected override void Burn(LivingEntity foe)
    {
        foe.netController?.RpcHitVfx(ringOfFireHitVfxPrefabPath);
        if (foe is not Tower) Hero.DealMagical(foe, percent: 0, (40 + 2 * Level) * (foe is HeroBase ? 1 : 1.5f), DamageType.Normal_Magical_Damage);
    }
}
