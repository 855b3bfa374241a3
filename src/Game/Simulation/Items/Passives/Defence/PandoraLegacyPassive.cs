/*
 * While the window is armed, OnAttack gathers the foes around the attack's first target and passes
 * them to Discharge, which slows and damages them and closes the window.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation.Passives;

/// <summary>Vizovur Azuvur: after a skill, the next attack bursts around its target instead, with true damage and a slow.</summary>
sealed class PandoraLegacyPassive(int id, HeroBase hero) : SkillWindowPassive(id, hero, cooldownTicks: 60, pandoraLegacyHandVfxPrefabPath), IChargedAttack
{
    const float Radius = 6;

    public void Discharge(List<LivingEntity> struck)
    {
        // Discharge is public and can be called without OnAttack, so it checks the window itself.
        if (!IsArmed) return;
        foreach (var foe in struck)
        {
            Hero.Hinder(MoveSpeedBuff.ByPercent(BuffID_PandoraLegacy_SlowDebuff, foe, -50, duration: 40));
            Hero.DealPhysical(foe, percent: 0, 200 + 20 * Level, DamageType.Normal_True_Physical_Damage);
        }
        Hero.isCalDamage = true;
        CloseWindow();
    }

    protected override DurationBuff NewWindow() => new(BuffID_PandoraLegacy_DurationBuff, Hero, duration: 80, removeWhenDead: false);

    protected override void ListenToAttacks() => Listen(Hero.onDealNormalDamageFirstCallback, OnAttack);

    void OnAttack(List<LivingEntity> targets, DamageType type)
    {
        // An attack without targets has no centre for the burst. One whose isCalDamage is already
        // set is left alone, and the window stays open.
        if (targets.Count == 0 || !IsArmed || Hero.isCalDamage) return;
        Discharge(LivingEntity.GetAllLivingEntitiesOfOpponentInRadiusWithSkill(Hero.Scene, targets[0].Object.Position, Hero.fraction, Radius));
    }
}
