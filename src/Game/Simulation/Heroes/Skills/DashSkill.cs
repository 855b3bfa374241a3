namespace Tidehold.Game.Simulation;

/// <summary>A skill that slides its hero along the aim.</summary>
public abstract class DashSkill(LivingEntity owner, BaseSkill.SkillType type) : BaseSkill(owner, type, SkillTargetType.AOETarget), IRelocator
{
    public const float DashSeconds = 0.25f;

    [FromContent] public float relocateRange;

    public override float Reach => relocateRange;

    /// <summary>One that hits nothing shows the width of the hero.</summary>
    public override float AimWidth => 1.2f;

    public void Relocate(LivingEntity lv, Vector3 newPos) => lv.StartStepWarp(lv.Object.Position, newPos, DashSeconds);

    protected void Dash() => Relocate(owner, owner.Object.Position + owner.Object.Forward * relocateRange);
}
