/*
 * Burns and slows the foes in a circle until its time is up, then ends itself. Initialize must
 * come before the first Tick, which reads the radius, the durations and the owner from the skill.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>The ground that Gatecrasher leaves burning. It sets fire to whoever stands in it and slows them.</summary>
public sealed class TaziaUltimateArea : SkillObject
{
    public static readonly Template Template = TemplateOf<TaziaUltimateArea>("Tazia_Ultimate_Area");

    readonly List<LivingEntity> inside = [];
    TaziaSkillUltimate skill = null!;
    float damage;
    int delayDestroyTick;

    /// <param name="damageFire">The burn's damage in a second.</param>
    public void Initialize(TaziaSkillUltimate skill, float damageFire) =>
        (this.skill, damage, delayDestroyTick, fraction) = (skill, damageFire, skill.areaDuration, Fraction.Neutral);

    public override void Tick()
    {
        foreach (var unit in skill.FoesTouching(HitArea.Circle(Object.Position, skill.areaRadius), inside))
        {
            // The burn marks a unit as dealt with. Burn and slow last equally long, so both are
            // given afresh once the burn is gone.
            if (unit.Holds(BuffID_Tazia_SkillUltimateBurn)) continue;
            unit.AddUniqueBuff(new BurnDebuff(BuffID_Tazia_SkillUltimateBurn, unit, skill.owner, skill.burnDuration, damage, damagePercentBaseOnHpPerSec: 0));
            skill.owner.Hinder(MoveSpeedBuff.ByPercent(BuffID_Tazia_SkillUltimateSlow, unit, skill.slowIntensity, skill.burnDuration));
        }
        // Compares before it counts down: an areaDuration of 3 acts in four ticks and ends in the
        // fourth.
        if (delayDestroyTick-- == 0) End();
    }
}
