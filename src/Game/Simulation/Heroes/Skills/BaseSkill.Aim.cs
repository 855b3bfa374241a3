namespace Tidehold.Game.Simulation;

/// <summary>What the skill is aimed at. The shape that its player sees is the one that it hits.</summary>
public partial class BaseSkill
{
    /// <summary>A main target farther away than this is lost.</summary>
    public const float MainTargetRange = 10;

    /// <summary>The aimed lane of a move that hits nothing is as broad as the hero.</summary>
    protected const float BodyWidth = 1.2f;

    /// <summary>How long the aimed lane is, or how far away an aimed place may be.</summary>
    public virtual float Reach => skillRadius;

    /// <summary>How broad the aimed lane is; for an aimed place its radius.</summary>
    public virtual float AimWidth => 2;

    /// <summary>Within this a target is locked on while the stick rests.</summary>
    public virtual float LockRadius => Reach;

    /// <summary>The kind of unit that is locked on first.</summary>
    public virtual string PreferredTag => Tags.Hero;

    /// <summary>The hero's main target, if the skill may be used on it now.</summary>
    protected LivingEntity? MainTarget => Hero.mainTarget?.Get<LivingEntity>() is { IsCanTargeted: true, IsInvisibility: false } unit
        && unit.fraction != owner.fraction && unit.IsSeenByFraction(owner.fraction) && CanTarget(unit) && IsInMainTargetRange(unit) ? unit : null;

    /// <summary>The aimed lane, ahead of the hero as it stands now.</summary>
    protected HitArea LaneAhead => HitArea.Lane(owner.Object.Position, owner.Object.Forward, Reach, AimWidth);

    /// <summary>Whether a unit is of a kind that the skill locks on.</summary>
    public virtual bool CanTarget(LivingEntity unit) => unit.Object.Tag != Tags.Tower;

    /// <summary>What the skill needs beyond mana and cooldown. A use without it is refused and costs nothing.</summary>
    public virtual bool CanUse() => !LacksTarget;

    public bool LacksTarget => skillTargetType == SkillTargetType.SingleTarget && MainTarget == null;

    protected bool IsInMainTargetRange(LivingEntity unit) => owner.DistanceTo(unit) <= MainTargetRange;

    /// <summary>An aimed place, brought within reach; zero means where the hero stands.</summary>
    protected Vector3 AimedPlace(Vector3 point) =>
        point == Vector3.Zero ? owner.Object.Position : Hero.WithinReach(point with { Y = owner.Object.Position.Y }, Reach);
}
