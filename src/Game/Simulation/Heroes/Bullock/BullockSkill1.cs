/*
 * Moves Bullock to the aimed place within the call itself and then deals magical damage around
 * him. OnUse leaves the move and its two effects to Relocate, which takes the unit to move as a
 * parameter.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>Anvil Leap: Bullock is at the aimed place at once, and hurts everybody around it.</summary>
public sealed class BullockSkill1(Bullock bullock) : BaseSkill(bullock, SkillType.Skill1, SkillTargetType.FreeTransfromTarget), IRelocator
{
    /// <summary>He never lands exactly on somebody's centre.</summary>
    const float Scatter = 0.15f;

    [FromContent] public float rawDamage, bonusAP, damageRadius;

    public override float AimWidth => damageRadius;

    public override void OnUse(Vector3 indicator)
    {
        OnUse(bullock.Object.Position, indicator);
        targets.Clear();
        // This has to come before the search for foes, which is centred on where Bullock then
        // stands, scatter included.
        Relocate(bullock, AimedPlace(indicator));
        bullock.anim?.Fire(ActionNames.Skill1);
        foreach (var unit in FoesWithin(bullock.Object.Position, damageRadius)) HitMagically(unit, bonusAP, rawDamage, bullockSKillAndUltiHitVfxPrefabPath);
        AfterUse();
    }

    public void Relocate(LivingEntity lv, Vector3 newPos)
    {
        // Marks the place he leaves, so it must be shown before the warp; the effect after it
        // marks the landing.
        ShowEffectAt(bullockPreSkill1Vfx, lv.Object.Position, seconds: 2);
        // Both random numbers lie from 0 up to but not including 1, so 0.5 and 0.2 shift him by
        // 0.075 in x and 0.03 in z.
        lv.Warp(newPos + new Vector3(lv.Peer.Random.NextSingle(), 0, lv.Peer.Random.NextSingle()) * Scatter);
        Player?.RpcBullockSkillVfx(bullockSkill1Vfx, lv.Object.Position, timeToDestroy: 1);
    }
}
