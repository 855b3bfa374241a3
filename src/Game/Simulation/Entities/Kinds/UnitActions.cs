/*
 * Declares the basic actions as data and turns the behaviour names they carry into objects. A
 * state is tied to a unit's parameters by name, through a trigger or a While flag, and lists its
 * behaviours as strings; Behaviour maps such a string to a new instance. A name without a case
 * there throws, so a behaviour added to a state needs its case as well.
 */
using Tidehold.Engine.Timelines;

namespace Tidehold.Game.Simulation;

/// <summary>The actions that every unit has. Heroes and monsters add their own.</summary>
public static class UnitActions
{
    /// <summary>
    /// Static fields are initialised from top to bottom, so this must stay above Fallen, which
    /// copies it, and all the states above Common.
    /// </summary>
    public static readonly ActionState Dead = new()
    {
        Name = "death",
        Length = 1,
        While = ActionNames.IsDead,
        Interrupts = true,
        Behaviours = [nameof(LivingEntityDeathState), nameof(ActionSound)],
    };

    /// <summary>
    /// SpeedBy and PoseBy name parameters rather than hold values, so speed and pose can vary from
    /// one attack to the next while the state itself stays shared.
    /// </summary>
    public static readonly ActionState Attack = new()
    {
        Name = "attack",
        Length = 1,
        Trigger = ActionNames.Attack,
        SpeedBy = ActionNames.AttackSpeed,
        PoseBy = ActionNames.AttackIndex,
        Behaviours = [nameof(LivingEntityAttackState), nameof(AttackVFXDisplayer), nameof(ActionSound)],
    };

    /// <summary>
    /// It borrows the idle pose, so a stunned unit needs no animation of its own.
    /// </summary>
    public static readonly ActionState Dazed = new() { Name = "dazed", Length = 1, While = ActionNames.IsStunned, Interrupts = true, Pose = "idle" };
    public static readonly ActionState Run = new() { Name = "run", Length = 1, While = ActionNames.IsMoving, SpeedBy = ActionNames.Speed };
    /// <summary>
    /// With neither a trigger nor a While flag it has no condition, and it stands last in Common.
    /// </summary>
    public static readonly ActionState Idle = new() { Name = "idle", Length = 1 };

    /// <summary>Units that don't respawn lose their effects when the death animation ends.</summary>
    public static readonly ActionState Fallen = Dead with { Behaviours = [.. Dead.Behaviours, nameof(ClearParticle)] };

    public static readonly ActionSet Common = new([Fallen, Dazed, Attack, Run, Idle]);

    /// <summary>The behaviours that belong to the actions of all units.</summary>
    public static ActionBehaviour Behaviour(string name) => name switch
    {
        nameof(LivingEntityAttackState) => new LivingEntityAttackState(),
        nameof(AttackVFXDisplayer) => new AttackVFXDisplayer(),
        nameof(ActionSound) => new ActionSound(),
        nameof(LivingEntityDeathState) => new LivingEntityDeathState(),
        nameof(TowerVFXDisplayer) => new TowerVFXDisplayer(),
        nameof(TowerFallDisplayer) => new TowerFallDisplayer(),
        nameof(YanoSkill1DashAnimState) => new YanoSkill1DashAnimState(),
        nameof(ClearParticle) => new ClearParticle(),
        nameof(CastingSkillWaitingAnimation) => new CastingSkillWaitingAnimation(),
        nameof(OnSpecialIdleRun) => new OnSpecialIdleRun(),
        nameof(SetDragonFlyUp) => new SetDragonFlyUp(),
        nameof(SetDragonFlyDown) => new SetDragonFlyDown(),
        _ => throw new ArgumentException($"No action of a unit has a behaviour '{name}'."),
    };
}
