/*
 * Two routes lead to Protect: damage taken, and a check once a second for health lost in other
 * ways. Whichever first finds health under 30% spends the one cooldown they share.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation.Passives;

/// <summary>Low health gives a shield and lifesteal: larger ones when a hit brought it about.</summary>
sealed class ValkyrieRapidSwordPassive(int id, HeroBase hero) : ItemPassive(id, hero)
{
    const int Ticks = 80;

    ItemCooldown cooldown = null!;
    Aura shieldAura = null!, harvestAura = null!;

    public override bool EndsWithAnyCopy => true;

    protected override void Begin()
    {
        Portrait.Open();
        cooldown = new ItemCooldown(this, ticks: 900);
        harvestAura = Aura.OnBody(this, valkyrieRapidSwordAuraVfxPrefabPath);
        shieldAura = Aura.Around(this, valkyrieRapidSwordShieldVfxPrefabPath);
        // At level 10 a hit gives a shield of 500 + 100 * 10 = 1500, while the timed check gives
        // 1000.
        Listen(Hero.onGetDamageCallback, (_, _, _) => Protect(shieldPerLevel: 100, harvest: 20));
        Listen(Hero.onCallbackEverySec, OnCheckHp);
    }

    void OnCheckHp() => Protect(shieldPerLevel: 50, harvest: 15);

    void Protect(int shieldPerLevel, float harvest)
    {
        // A dead hero is turned away, so a killing hit doesn't spend the cooldown. Exactly 30%
        // health is not yet low enough.
        if (!cooldown.IsIdle || Hero.IsDead || Hero.Health >= 0.3f * Stat(StatsType.maxHealth)) return;
        cooldown.StartAfter(new DamageShieldBuff(BuffID_ValkyrieRapidSword_DamageShield, Hero, 500 + shieldPerLevel * Level, Ticks), shieldAura);
        harvestAura.ShowDuring(AddCompanion(new HarvestBuff(BuffID_ValkyrieRapidSword_Harvest, Hero, harvest, Ticks)));
    }
}
