/*
 * Fires a beam once a casting has run its time. OnUse clears the targets and starts the casting;
 * OnCastingDone finds the foes in the lane and hurts them.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>Lighthouse: after a moment of aiming, a beam through everybody in a long lane.</summary>
public sealed class DeradeSkillUltimate : CastingSkill
{
    const float CameraZoom = 2.5f;

    [FromContent] public float rawDamage, bonusAD, hitLength, hitWidth;

    public DeradeSkillUltimate(Derade derade) : base(derade, SkillType.SkillUltimate, SkillTargetType.AOETarget) =>
        multipleCameraPosY = multipleCameraPosZ = CameraZoom;

    public override float Reach => hitLength;
    public override float AimWidth => hitWidth;

    public override void OnUse(Vector3 indicator)
    {
        base.OnUse(indicator);
        targets.Clear();
        OnBeginCasting();
        owner.anim?.Fire(ActionNames.Ultimate);
    }

    public override void OnCastingDone()
    {
        base.OnCastingDone();
        // The lane is taken when the casting ends, not when the skill is used.
        foreach (var unit in FoesTouching(LaneAhead))
        {
            HitPhysically(unit, bonusAD, rawDamage, deradeUltiHitVfx);
            // Makes the struck unit blink for Derade's own player, and is left out when no player
            // owns him.
            if (Hero.Owner is { } player) unit.netController?.TargetSetGlowBlinking(player);
        }
        owner.ShakeScreens();
    }
}
