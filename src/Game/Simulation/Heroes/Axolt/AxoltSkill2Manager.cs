/*
 * Flies a bolt in a straight line and strikes the foes it touches on the way. Spawn sets it down a
 * little ahead of the hero and gives it a direction and a number of ticks; Tick then moves it,
 * strikes and finally ends it. Who was already struck is looked up in the skill's own targets
 * list, so Spawn empties that for the new bolt.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>The bolt of Stray Light on its way. It strikes everybody once.</summary>
public sealed class AxoltSkill2Manager : SkillObject
{
    public static readonly Template Template = TemplateOf<AxoltSkill2Manager>("Axolt_Skill2_Bolt");

    AxoltSkill2 skill = null!;
    Vector3 direction;
    int ticksLeft;

    public static void Spawn(AxoltSkill2 skill, Vector3 direction)
    {
        var hero = (HeroBase)skill.owner;
        hero.Spawn<AxoltSkill2Manager>(Template, hero.Object.Position + direction * AxoltSkill2.StartOffset, bolt =>
        {
            bolt.skill = skill;
            bolt.fraction = hero.fraction;
            (bolt.direction, bolt.ticksLeft) = (direction, skill.FlightTicks);
        });
        skill.targets.Clear();
    }

    public override void Tick()
    {
        // The comparison sees the value before the decrement. With FlightTicks at 8 the bolt moves
        // on eight ticks, 10 units in all, then strikes once more where it stands and ends on the
        // ninth.
        var isThere = ticksLeft-- == 0;
        if (!isThere) Object.Position += direction * AxoltSkill2.DistancePerTick;
        StrikeAround();
        if (isThere) End();
    }

    void StrikeAround()
    {
        foreach (var unit in skill.FoesTouching(HitArea.Circle(Object.Position, skill.skillDamageRadius)))
            if (!skill.targets.Contains(unit)) Strike(unit);
    }

    void Strike(LivingEntity unit)
    {
        skill.HitMagically(unit, skill.bonusAP, skill.rawDamage, axoltHitVfxPrefabPath);
        skill.owner.Hinder(MoveSpeedBuff.ByPercent(BuffID_Axolt_Skill2_SlowDebuff, unit, skill.slowIntensity, skill.slowDuration));
        unit.AddUniqueBuff(new CurseDebuff(BuffID_Axolt_Passive_CurseDebuff, skill.owner, unit, skill.curseDuration));
    }
}
