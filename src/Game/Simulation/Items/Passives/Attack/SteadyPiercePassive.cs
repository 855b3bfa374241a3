/*
 * Grants its piercing once, with no time limit, and halves the move speed of a used skill's living
 * targets for 10 ticks.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation.Passives;

/// <summary>Pierces armour, and skills slow whom they hit.</summary>
sealed class SteadyPiercePassive(int id, HeroBase hero) : ItemPassive(id, hero)
{
    protected override void Begin()
    {
        AddCompanion(new PhysicalDefensePiercingBuff(BuffID_SteadyPierce_PhysicalPiercingBuff, Hero, 0, 30, Permanent));
        Listen(Hero.onUseSkillCallBack, OnUseSkill);
    }

    void OnUseSkill(List<LivingEntity> targets, float manaUse, string skillName)
    {
        // A target may be dead by the time this runs, so each is checked before it is slowed.
        foreach (var target in targets)
            if (target.IsLive()) Hero.Hinder(MoveSpeedBuff.ByPercent(BuffID_SteadyPierce_SlowDebuff, target, -50, duration: 10));
    }
}
