/*
 * Runs a pool that stays in one place, makes foes drowsy on each server tick and hurts and slows
 * them at intervals. Spawn sets it up on the server and tells clients whose it is, which reaches
 * them through InitializeClient. Tick counts down, passes the foes inside to Lull and Pulse, and
 * calls DryUp when time has run out. The skill's targets list gathers whoever was inside, for
 * DryUp to clean up after.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>The pool of Drowsy Shoal. Nobody who sleeps in it is hurt by it.</summary>
public sealed class AxoltSkillUltimateManager : SkillObject
{
    public static readonly Template Template = TemplateOf<AxoltSkillUltimateManager>("Axolt_Ultimate_Pool", axoltUltiFieldVfxPrefabPath);

    public Axolt? owner;
    /// <summary>
    /// Handed to the foe search in Tick as its working list, so that a pool does not need a new one
    /// per tick.
    /// </summary>
    readonly List<LivingEntity> around = [];
    AxoltSkillUltimate skill = null!;
    int timeToDestroyTick;

    public static void Spawn(AxoltSkillUltimate skill, Vector3 centre)
    {
        var axolt = (Axolt)skill.owner;
        skill.targets.Clear();
        var pool = axolt.Spawn<AxoltSkillUltimateManager>(Template, centre, made =>
        {
            made.skill = skill;
            made.timeToDestroyTick = skill.skillDurationTick;
            made.owner = axolt;
            // The pool itself is neutral on server and clients alike; whom it affects is decided
            // through the skill, whose owner has a side.
            made.fraction = Fraction.Neutral;
        });
        pool.netController?.RpcInitializeClientAxoltSkillUltimate((byte)axolt.fraction, axolt.Object);
    }

    /// <summary>Client: learns whose pool it is.</summary>
    public void InitializeClient(Axolt? owner)
    {
        this.owner = owner;
        fraction = Fraction.Neutral;
    }

    public override void Tick()
    {
        if (!TideholdNetworkManager.instance.isServer) return;
        if (timeToDestroyTick < 1)
        {
            DryUp();
            return;
        }
        timeToDestroyTick--;
        // Counts from the end: with 90 ticks and a pulse every 30, pulses come when 60, 30 and 0
        // are left, the last of them one tick before the pool dries up. damageEveryTick must not
        // be zero, or the remainder throws.
        var isPulse = timeToDestroyTick % skill.damageEveryTick == 0;
        foreach (var unit in skill.FoesWithin(Object.Position, skill.skillDamageRadius, around))
        {
            if (unit.Object.Tag != Tags.BigMinion) Lull(unit);
            if (isPulse) Pulse(unit);
            if (!skill.targets.Contains(unit)) skill.targets.Add(unit);
        }
    }

    void Lull(LivingEntity unit)
    {
        if (unit.GetBuffByID(BuffID_Axolt_SkillUltimate_PreSleepDebuff) is PreSleepingDebuff drowsiness) drowsiness.UpdatePreSleep();
        else if (!unit.Holds(BuffID_SleepDebuff))
            unit.AddUniqueBuff(new PreSleepingDebuff(BuffID_Axolt_SkillUltimate_PreSleepDebuff, unit,
                skill.sleepingDuration, skill.preSleepDuration));
    }

    void Pulse(LivingEntity unit)
    {
        // Sleep spares a unit the damage but not the slow below.
        if (!unit.Holds(BuffID_SleepDebuff)) skill.HitMagically(unit, skill.bonusAP, skill.rawDamage, axoltHitVfxPrefabPath);
        skill.owner.Hinder(MoveSpeedBuff.ByPercent(BuffID_Axolt_SkillUltimate_SlowDebuff, unit, skill.slowIntensity, skill.slowDuration));
    }

    void DryUp()
    {
        skill.ShowEffectAt(axoltUltiEndingVfxPrefabPath, Object.Position, seconds: 2);
        // Units that have left the pool are still in the list, so they lose their drowsiness too.
        foreach (var unit in skill.targets)
            if (unit.IsLive()) unit.RemoveBuff(BuffID_Axolt_SkillUltimate_PreSleepDebuff);
        End();
    }
}
