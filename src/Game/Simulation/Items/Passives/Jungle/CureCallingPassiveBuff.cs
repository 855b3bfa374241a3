using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation.Passives;

/// <summary>The spell heals the hero, whatever his healing rate.</summary>
sealed class CureCallingPassiveBuff(int id, HeroBase hero) : CallingPassiveBuff(id, hero, BuffID_CureCallingBuff)
{
    public override void OnUse(LivingEntity target)
    {
        if (!owner.IsDead) owner.Health += 400 + 50 * owner.entityLevel;
    }
}
