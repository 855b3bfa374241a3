/*
 * Runs Yano's ultimate as a coroutine of 38 ticks, started by OnUse, which calls AfterUse without
 * waiting for it to end. Each tick either pursues the current target, striking on five set ticks,
 * or looks for a new one. The loop has no early exit, so isSkilling, the bars and the camera are
 * put back in one place after it.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>Five Shadows: out of everybody's reach, Yano clings to a target and strikes it five times.</summary>
public sealed class YanoSkillUltimate(Yano yano) : BaseSkill(yano, SkillType.SkillUltimate, SkillTargetType.SingleTarget)
{
    public const int Ticks = 38;

    /// <summary>He stops this far from the target's centre, or the two bodies would push each other.</summary>
    const float Gap = 1.3f;

    [FromContent] public float rawDamage, percentDamage;
    [FromContent] public int immortalDuration;

    readonly List<LivingEntity> candidates = [];

    public override void OnUse(Vector3 indicator)
    {
        if (MainTarget is not { } target) return;
        OnUse(target.Object);
        targets.Clear();
        yano.AddUniqueBuff(new ImmortalBuff(BuffID_Immortal, immortalDuration));
        yano.anim?.Fire(ActionNames.Ultimate);
        yano.ShowEffect(yanoSkill2StartVfxPrefabPath, seconds: 1, isLeftBehind: true);
        yano.Run(OnUsingSkill(target));
        AfterUse();
    }

    static bool IsHitTick(int tick) => tick is 3 or 8 or 12 or 16 or 25;

    IEnumerator<Wait> OnUsingSkill(LivingEntity? target)
    {
        yano.SetBarsHidden(true);
        Watch(target);
        yano.isSkilling = true;
        for (var tick = 0; tick < Ticks; tick++)
        {
            // A tick spent on Retarget doesn't strike: if the target is lost on tick 8, that
            // strike is gone and the new target is first struck on tick 12. With nobody to choose,
            // the search repeats on the next tick.
            if (target.IsLive() && !target.IsDead && IsInMainTargetRange(target)) Pursue(target, IsHitTick(tick));
            else target = Retarget(target);
            yield return Wait.Seconds(TickSeconds);
        }
        yano.isSkilling = false;
        Watch(null);
        // Shows the bars again unless Yano is dead by now.
        yano.SetBarsHidden(yano.IsDead);
    }

    void Pursue(LivingEntity target, bool strikes)
    {
        var (from, way) = (yano.Object.Position, target.Object.Position - yano.Object.Position);
        // Steps only when he is more than 1.4 away, and stops 1.3 short: from 5 away he moves 3.7
        // within one tick. The slack of 0.1 spares him tiny steps when the target barely moves.
        if (way.Length() > Gap + 0.1f) yano.StartStepWarp(from, target.Object.Position - Turn.Unit(way) * Gap, TickSeconds);
        if (!strikes) return;
        yano.Face(way);
        HitPhysically(target, percentDamage, rawDamage, yanoUltiHitVfxPrefabPath);
    }

    LivingEntity? Retarget(LivingEntity? lost)
    {
        var next = AutoTarget.Choose(yano, skillRadius, candidates);
        // The choice can fall on the same unit again, or on none twice in a row; the camera is
        // told only of a change.
        if (next != lost) Watch(next);
        return next;
    }

    /// <summary>The player's camera follows the target, or Yano when there is none.</summary>
    void Watch(LivingEntity? target) => Player?.TargetChangeCameraTarget(null, (target ?? yano).Object);
}
