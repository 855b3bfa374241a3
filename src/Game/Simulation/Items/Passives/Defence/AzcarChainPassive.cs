/*
 * Answers an attack on the hero with two move speed buffs of 20 ticks: -20% for the attacker and
 * +10% for the hero. It has no cooldown, so another attack applies both again.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation.Passives;

/// <summary>Whoever attacks the hero is slowed, and the hero speeds up.</summary>
sealed class AzcarChainPassive(int id, HeroBase hero) : ItemPassive(id, hero)
{
    const int Ticks = 20;

    protected override void Begin() => Listen(Hero.onGetDamageCallback, OnGetDamage);

    void OnGetDamage(LivingEntity attacker, float damage, DamageType type)
    {
        // Damage that isn't an attack changes nobody's speed.
        if (!type.IsAttack) return;
        Flash(slowAzcarChainVfxPrefabPath, attacker, Ticks / TickRate);
        Hero.Hinder(MoveSpeedBuff.ByPercent(BuffID_AzcarChain_MoveSpeedDownDebuff, attacker, -20, Ticks));
        Player?.RpcSpeedVFX(Ticks / TickRate);
        Hero.AddUniqueBuff(MoveSpeedBuff.ByPercent(BuffID_AzcarChain_MoveSpeedUpBuff, Hero, 10, Ticks));
    }
}
