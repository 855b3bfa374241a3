using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation.Passives;

/// <summary>Burns the foes around the hero every second, whether he lives or not.</summary>
sealed class RingOfFirePassive(int id, HeroBase hero) : ItemPassive(id, hero)
{
    readonly List<LivingEntity> foes = [];

    protected override void Begin()
    {
        Aura.Around(this, ringOfFirePassiveVfxPrefabPath).IsOn = true;
        Listen(Hero.onCallbackEverySec, Burn);
    }

    void Burn()
    {
        foreach (var foe in FoesWithin(radius: 4, isAoe: true, foes))
        {
            foe.netController?.RpcHitVfx(ringOfFireHitVfxPrefabPath);
            if (foe is not Tower) DealMagical(foe, percent: 0, (40 + 2 * Level) * (foe is HeroBase ? 1 : 1.5f), DamageType.Normal_Magical_Damage);
        }
    }
}
