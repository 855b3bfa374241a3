using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation.Passives;

/// <summary>Burns the foes in a wide ring around the hero every second, whether he lives or not.</summary>
sealed class SolarisCapePassive(int id, HeroBase hero) : ItemPassive(id, hero)
{
    readonly List<LivingEntity> foes = [];

    protected override void Begin()
    {
        Aura.Around(this, solarisCapeVfxPrefabPath).IsOn = true;
        Listen(Hero.onCallbackEverySec, Burn);
    }

    void Burn()
    {
        foreach (var foe in FoesWithin(radius: 6, isAoe: true, foes))
        {
            if (foe is Tower) continue;
            foe.netController?.RpcHitVfx(solarisCapeHitVfxPrefabPath);
            DealMagical(foe, percent: 0, (80 + 5 * Level) * (foe is HeroBase ? 1 : 1.8f), DamageType.Overtime_Magical_Damage);
        }
    }
}
