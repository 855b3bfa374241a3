using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation.Passives;

/// <summary>Ten attacks fill the pouch; the next one is stronger.</summary>
sealed class BowPouchPassive(int id, HeroBase hero) : ChargedAttackPassive(id, hero, BuffID_BowPouch, stacksNeeded: 10, bonusPercent: 25)
{
    protected override void Begin() => CountAttacks(Hero.onDealNormalDamageCallback, Aura.OnHands(this, bowPouchVfxPrefabPath));
}
