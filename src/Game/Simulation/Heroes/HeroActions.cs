using Tidehold.Engine.Timelines;

namespace Tidehold.Game.Simulation;

/// <summary>What heroes do beyond other units.</summary>
public static class HeroActions
{
    static readonly ActionState
        skill1 = new() { Name = "skill1", Length = 0.6f, Trigger = ActionNames.Skill1, Behaviours = [nameof(ActionSound)] },
        skill2 = new() { Name = "skill2", Length = 0.6f, Trigger = ActionNames.Skill2, Behaviours = [nameof(CastingSkillWaitingAnimation), nameof(ActionSound)] },
        ultimate = new() { Name = "ultimate", Length = 0.8f, Trigger = ActionNames.Ultimate, Behaviours = [nameof(ActionSound)] },
        special = new() { Name = "special", Length = 2, Trigger = ActionNames.SpecialIdle, Pose = "idle", Behaviours = [nameof(OnSpecialIdleRun)] };

    public static readonly ActionSet Common = new(
        [UnitActions.Dead, UnitActions.Dazed, UnitActions.Attack, skill1, skill2, ultimate, special, UnitActions.Run, UnitActions.Idle]);
}
