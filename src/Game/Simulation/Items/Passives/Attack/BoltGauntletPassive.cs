/*
 * Passes the hero's first-damage callback to the inherited stack counter, and shows a hit effect
 * on the first target when an attack lands while charged.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation.Passives;

/// <summary>Every third attack is stronger.</summary>
sealed class BoltGauntletPassive(int id, HeroBase hero) : ChargedAttackPassive(id, hero, BuffID_BoltGauntlet_AttackStackBuff, stacksNeeded: 2, bonusPercent: 45)
{
    protected override void Begin()
    {
        CountAttacks(Hero.onDealNormalDamageFirstCallback, Aura.OnChest(this, boltGuantletAuraVfxPrefabPath), Aura.OnHands(this, boltGuantletFlashVfxPrefabPath));
        Listen(Hero.onDealNormalDamageFirstCallback, ShowHit);
    }

    void ShowHit(List<LivingEntity> targets, DamageType type)
    {
        // An attack may strike nobody, so the count is checked before the first target is read.
        if (IsCharged && targets.Count > 0) targets[0].netController?.RpcHitVfx(boltGuantletHitVfxPrefabPath);
    }
}
