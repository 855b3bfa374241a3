using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation.Passives;

/// <summary>An attack at full health gives a shield. The next one can come as soon as it is gone.</summary>
sealed class VampireScythePassive(int id, HeroBase hero) : ItemPassive(id, hero)
{
    const int Ticks = 600;

    // Not an ItemCooldown: it has no portrait, and the hero doesn't remember it.
    BaseSkill passiveSkill = null!;
    Aura aura = null!;

    protected override void Begin()
    {
        passiveSkill = new BaseSkill(Hero, Ticks, cooldownTick: 0);
        aura = Aura.Around(this, vampireScytheVfxPrefabPath);
        Listen(Hero.onDealNormalDamageCallback, OnAttack);
    }

    void OnAttack(List<LivingEntity> targets, DamageType type)
    {
        if (targets.Count == 0 || Hero.Health < Stat(StatsType.maxHealth) || !passiveSkill.isActive) return;
        var shield = AddCompanion(new DamageShieldBuff(BuffID_VampireScythe_DamageShieldBuff, Hero, 100 * Level, Ticks));
        shield.onIsExpireCallback.Add(passiveSkill.ResetCooldown);
        aura.ShowDuring(shield);
        passiveSkill.AfterUseBySkillItem();
    }
}
