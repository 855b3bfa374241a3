/*
 * Looks for health at 40% or less, both on damage taken and once a second, then gives a shield and
 * physical damage for 100 ticks. Both routes share one cooldown.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation.Passives;

/// <summary>Low health gives a shield and more physical damage.</summary>
sealed class HadesKnucklePassive(int id, HeroBase hero) : ItemPassive(id, hero)
{
    const int Ticks = 100;

    ItemCooldown cooldown = null!;
    Aura aura = null!;

    protected override void Begin()
    {
        Portrait.Open();
        cooldown = new ItemCooldown(this, ticks: 1000);
        aura = new Aura(this, static player => player.RpcHadesKnuckleVfx(), Burst);
        Listen(Hero.onCallbackEverySec, OnCallCheckHp);
        Listen(Hero.onGetDamageCallback, (_, _, _) => OnCallCheckHp());
    }

    void OnCallCheckHp()
    {
        // Exactly 40% counts: with a maximum of 1000, 400 health triggers it and 401 doesn't.
        if (Hero.IsDead || Hero.Health > Stat(StatsType.maxHealth) * 0.4 || !cooldown.IsIdle) return;
        cooldown.StartAfter(new DamageShieldBuff(BuffID_HadesKnuckle_DamageShield, Hero, 400 + 100 * Level, Ticks), aura);
        Hero.AddUniqueBuff(new PhysicalDamageBuff(BuffID_HadesKnuckle_PhysicalDamage, Hero, 30 + 3 * Level, 0, Ticks));
    }

    /// <summary>
    /// The aura's second action: it clears both lasting effects before it plays the boom.
    /// </summary>
    static void Burst(PlayerControllerTidehold player)
    {
        player.RpcDestroyVfx(hadesKnuckleVfxPrefabPath);
        player.RpcDestroyVfx(hadesKnuckleAuraVfxPrefabPath);
        player.RpcHadesKnuckleBoomVFX();
    }
}
