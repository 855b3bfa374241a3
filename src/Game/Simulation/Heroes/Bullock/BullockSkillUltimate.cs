/*
 * Strikes an aimed place twice, dragging the survivors of the first blow back for the second.
 * OnUse fixes the place and starts the casting; OnCastingDone deals the first blow, marks its
 * victims and starts After3Sec as a coroutine. That waits, pulls the marked in and strikes again.
 * The place and the list of marked units are fields, because they must last from the cast to the
 * pull.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>Anvil from Above: a meteor marks whom it hits; later they are dragged back under a second blow.</summary>
public sealed class BullockSkillUltimate(Bullock bullock) : CastingSkill(bullock, SkillType.SkillUltimate, SkillTargetType.FreeTransfromTarget)
{
    const float SecondsAfterPull = 0.1f, SpreadPerTarget = 0.5f;

    [FromContent] public float rawDamageBefore, bonusAPBefore, rawDamageAfter, bonusAPAfter, damageRadius;
    [FromContent] public int pullDelay, knockUpDuration;

    readonly List<LivingEntity> warpTargets = [];
    Vector3 warpPos;

    public override float AimWidth => damageRadius;

    public override void OnUse(Vector3 indicator)
    {
        OnUse(bullock.Object.Position, indicator);
        bullock.anim?.Fire(ActionNames.Ultimate);
        targets.Clear();
        warpTargets.Clear();
        warpPos = AimedPlace(indicator);
        OnBeginCasting();
        bullock.ShowEffect(bullockUltimateAuraFloorVfx, seconds: 4);
        Player?.RpcBullockSkillVfx(bullockUltimateMeteorVfx, warpPos, timeToDestroy: 6);
    }

    public override void OnInterruptCasting()
    {
        base.OnInterruptCasting();
        // The meteor effect is sent out when the casting starts, so a broken casting has to take
        // it back.
        Player?.RpcDestroyVfx(bullockUltimateMeteorVfx);
    }

    public override void OnCastingDone()
    {
        base.OnCastingDone();
        foreach (var unit in FoesTouching(HitArea.Circle(warpPos, damageRadius)))
        {
            HitMagically(unit, bonusAPBefore, rawDamageBefore, bullockUltiFirstHitVfxPrefabPath);
            // Big minions take the first blow but are not marked, so they are not dragged.
            if (unit.Object.Tag == Tags.BigMinion) continue;
            warpTargets.Add(unit);
            unit.netController?.RpcLivingEntitySpawnTrackingVfx(bullockUltimateHeroTrackVfx, unit.Object, pullDelay / TickRate, hasToSetNullParent: true);
        }
        bullock.Run(After3Sec());
    }

    /// <summary>Where the marked land around the impact, so that no two stand on one spot.</summary>
    static Vector3 Spread(int index) => new Vector3((index + 1) % 4 < 2 ? 1 : -1, 0, index % 4 < 2 ? 1 : -1) * index * SpreadPerTarget;

    IEnumerator<Wait> After3Sec()
    {
        // The wait is pullDelay, in ticks, turned into seconds, whatever the method's name says;
        // the tracking effect above is given the same time.
        yield return Wait.Seconds(pullDelay / TickRate);
        // Places go by index in the list, and a unit that is passed over leaves its place empty.
        // Index 0 lands on the centre, 1 at (-0.5, 0, 0.5) from it, 2 at (-1, 0, -1) and 3 at
        // (1.5, 0, -1.5).
        foreach (var (index, unit) in warpTargets.Index())
            if (unit.IsLive() && !unit.HasFallen && !unit.Holds(BuffID_HeartofUndying_Frost)) unit.Warp(warpPos + Spread(index));
        bullock.ShakeScreens();
        yield return Wait.Seconds(SecondsAfterPull);
        // Searches afresh, so the second blow takes foes who are here now, marked or not, and
        // spares the marked who are out of reach.
        foreach (var unit in FoesWithin(warpPos, damageRadius))
        {
            HitMagically(unit, bonusAPAfter, rawDamageAfter, bullockSKillAndUltiHitVfxPrefabPath);
            bullock.Hinder(new KnockUpDebuff(unit, knockUpDuration, stunDuration: knockUpDuration));
        }
    }
}
