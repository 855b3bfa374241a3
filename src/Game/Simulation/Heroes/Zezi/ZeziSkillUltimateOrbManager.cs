/*
 * Counts down the orb's life and strikes the foes around it in pulses, with a last burst. Tick
 * drives it, calling Pulse at set gaps and OnExploded when the time is up. Damage goes through the
 * skill that Initialize stored, so Initialize must run before the first tick.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>The orb of Pull of the Moon. It pulls and hurts in pulses, and bursts at its end.</summary>
public sealed class ZeziSkillUltimateOrbManager : SkillObject
{
    public static readonly Template Template = TemplateOf<ZeziSkillUltimateOrbManager>("Zezi_Ultimate_Orb", zeziUltimateVfxPrefabPath);

    ZeziSkillUltimate skill = null!;
    int timeToDestroyTick;

    public void Initialize(Zezi owner, int lifeTime) =>
        (skill, timeToDestroyTick, fraction) = ((ZeziSkillUltimate)owner.skillUltimate, lifeTime, Fraction.Neutral);

    /// <summary>
    /// Leaves skill unset, so Tick, which reads it, needs an orb that went through Initialize.
    /// </summary>
    public void InitializeClient(Zezi owner)
    {
        fraction = Fraction.Neutral;
        BindEffects(owner);
    }

    public override void Tick()
    {
        // Tested on the time left; damageEveryTick must not be 0. With a life of 60 and a gap of
        // 20 it pulses at 60, 40, 20 and 0, and the burst follows the last pulse in the same tick.
        if (timeToDestroyTick % skill.damageEveryTick == 0) Pulse();
        if (timeToDestroyTick-- < 1) OnExploded();
    }

    void Pulse()
    {
        foreach (var unit in skill.FoesWithin(Object.Position, skill.gravityRadius))
        {
            // Big minions are hurt but not pulled.
            if (unit.Object.Tag != Tags.BigMinion)
                unit.AddUniqueBuff(new GravityDebuff(BuffID_Zezi_SkillUltimateGravityDebuff, unit, skill.damageEveryTick, Object.Position, skill.force, skill.owner));
            skill.HitMagically(unit, skill.gravityBonusAP, skill.gravityRawDamage, zeziHitVfxPrefabPath);
        }
    }

    void OnExploded()
    {
        skill.ShowEffectAt(zeziUltimateBoomVfxPrefabPath, Object.Position, seconds: 1);
        foreach (var unit in skill.FoesWithin(Object.Position, skill.gravityRadius))
            skill.HitMagically(unit, skill.explodedBonusAP, skill.explodedRawDamage, zeziHitVfxPrefabPath);
        // Called after the burst's hits, so that they are part of the report.
        skill.ReportHits();
        End();
    }
}
