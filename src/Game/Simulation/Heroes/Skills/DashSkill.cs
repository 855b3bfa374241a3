/*
 * Slides the hero relocateRange ahead within DashSeconds; Dash takes its direction from the hero's
 * facing, so it belongs after base.OnUse, which turns the hero to the aim.
 */
namespace Tidehold.Game.Simulation;

/// <summary>A skill that slides its hero along the aim.</summary>
public abstract class DashSkill(LivingEntity owner, BaseSkill.SkillType type) : BaseSkill(owner, type, SkillTargetType.AOETarget), IRelocator
{
    public const float DashSeconds = 0.25f;

    [FromContent] public float relocateRange;

    public override float Reach => relocateRange;

    public override float AimWidth => BodyWidth;

    public void Relocate(LivingEntity lv, Vector3 newPos) => lv.StartStepWarp(lv.Object.Position, newPos, DashSeconds);

    protected void Dash() => Relocate(owner, owner.Object.Position + owner.Object.Forward * relocateRange);
}
