/*
 * Adds the burn that this jungle item's spell leaves on its target.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation.Passives;

/// <summary>The spell sets its target on fire.</summary>
sealed class FireCallingPassiveBuff(int id, HeroBase hero) : CallingPassiveBuff(id, hero, BuffID_FireCallingBuff)
{
    /// <summary>
    /// The burn runs for 60 ticks, three seconds. Its damage is fixed from the owner's level at the
    /// cast: level 5 gives 150 + 20 * 5 = 250 a second.
    /// </summary>
    public override void OnUse(LivingEntity target) => target.AddUniqueBuff(new BurnDebuff(
        BuffID_FireCallingBuff_BurnDebuff, target, owner, duration: 60, damagePerSec: 150 + 20 * owner.entityLevel, damagePercentBaseOnHpPerSec: 0));
}
