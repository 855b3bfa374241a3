using Tidehold.Engine.Timelines;
using static Tidehold.Game.Simulation.ActionNames;

namespace Tidehold.Game.Simulation;

/// <summary>
/// What each hero does beyond other units. The lengths put a pose's blow where the rules put the hit; an action's name picks
/// its pose, its sound and its effects.
/// </summary>
public static class HeroActions
{
    /// <summary>For a hero without a kit.</summary>
    public static readonly ActionSet Common = Of();

    public static readonly ActionSet Axolt = Of(Free(Skill1, 0.6f), Rooted(Skill2, 0.6f), Free(Ultimate, 0.8f, from: 0.6f));

    public static readonly ActionSet Bullock = Of(Free(Skill1, 0.5f, from: 0.7f), Free(Skill2, 0.6f, from: 0.3f), Free(Ultimate, 0.6f, from: 0.7f));

    public static readonly ActionSet Derade = Of(Free(Skill1, 0.4f, from: 0.8f), Free(Skill2, 0.6f, from: 0.3f), Free(Ultimate, 1.3f, from: 0.75f));

    public static readonly ActionSet Orca = Of(
        Free(Skill1, 0.4f, from: 0.8f) with { Trigger = Dash1 },
        Free(Skill1, 0.4f, from: 0.8f) with { Trigger = Dash2 },
        Rooted(Skill2, 0.5f),
        Free(Ultimate, 0.5f));

    public static readonly ActionSet Tazia = Of(Free(Skill1, 0.6f), Free(Skill2, 0.4f, from: 0.8f), Free(Ultimate, 1.25f, from: 0.75f));

    public static readonly ActionSet Yano = Of(
        Free(Skill1, 0.45f, from: 0.8f) with { Behaviours = [nameof(YanoSkill1DashAnimState), nameof(ActionSound)] },
        Free(Skill2, 0.45f, from: 0.7f) with { Trigger = Skill2Slash },
        Free(Ultimate, YanoSkillUltimate.Ticks / ConstantParameter.TickRate, from: 1));

    public static readonly ActionSet Zezi = Of(
        Free(Skill1, ZeziSkill1.WindUpSeconds / 0.55f, from: 0.65f),
        Free(Skill2, ZeziSkill2.WindUpSeconds / 0.55f, from: 0.3f),
        Free(Ultimate, 0.65f, from: 0.7f));

    static ActionSet Of(params ActionState[] skills) => new(
        [
            UnitActions.Dead, UnitActions.Dazed,
            // The hero himself counts his swings.
            UnitActions.Attack with { Behaviours = [nameof(AttackVFXDisplayer), nameof(ActionSound)] },
            .. skills,
            new() { Name = "special", Length = 2, Trigger = SpecialIdle, EndsWith = IsMoving, Behaviours = [nameof(OnSpecialIdleRun)] },
            UnitActions.Run, UnitActions.Idle,
        ],
        flags: [IsEmpowered]);

    /// <summary>An action that doesn't hold the hero.</summary>
    /// <param name="from">The share after which walking cuts it short.</param>
    static ActionState Free(string name, float length, float from = 0.5f) =>
        new() { Name = name, Length = length, Trigger = name, Behaviours = [nameof(ActionSound)], EndsWith = IsMoving, EndsFrom = from };

    static ActionState Rooted(string name, float length) =>
        new() { Name = name, Length = length, Trigger = name, Behaviours = [nameof(CastingSkillWaitingAnimation), nameof(ActionSound)] };
}
