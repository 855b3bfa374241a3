/*
 * Supplies the attack speed buff for the window that its base class opens after a skill.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation.Passives;

/// <summary>After a skill the hero attacks much faster.</summary>
sealed class UnbreakingSteelPassive(int id, HeroBase hero) : SkillWindowPassive(id, hero, cooldownTicks: 400, unbreakingSteelVfxPrefabPath)
{
    /// <summary>
    /// 80 ticks are four seconds, against a cooldown of 400 ticks, 20 seconds.
    /// </summary>
    protected override DurationBuff NewWindow() => new AttackSpeedBuff(BuffID_UnbreakingSteel_AttackSpeedBuff, Hero, 60, duration: 80);
}
