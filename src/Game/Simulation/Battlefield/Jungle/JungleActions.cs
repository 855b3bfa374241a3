/*
 * Describes each monster's actions as an ActionSet, which ties triggers, poses, lengths,
 * behaviours and named moments together. The monsters' code fires the triggers by the names
 * declared here, and JungleAttackVfx answers the moments.
 */
using Tidehold.Engine.Timelines;

namespace Tidehold.Game.Simulation;

/// <summary>The monsters' actions. Lengths and moments are those of the models' poses.</summary>
public static class JungleActions
{
    public const string TakeOff = "takeoff", Breath = "breath", Land = "land", Spike = "spike", Burst = "burst", Leap = "leap";
    public const string IsFlying = "isFlying";

    /// <summary>
    /// Must stay above the sets: static fields are initialized in the order of the text, and the
    /// sets would otherwise take in null.
    /// </summary>
    static readonly ActionState attack = UnitActions.Attack with
    {
        Behaviours = [nameof(LivingEntityAttackState), nameof(ActionSound)],
        Moments = new() { [JungleAttackVfx.Swing] = 0.38f },
    };

    public static readonly ActionSet Camp = new([UnitActions.Fallen, UnitActions.Dazed, attack, UnitActions.Run, UnitActions.Idle]);

    /// <summary>
    /// Moments are fractions of the length: the breath's flame starts at 0.16 of 3 seconds, 0.48
    /// seconds in, close to the 10 ticks between BreathTick and BurnTick.
    /// </summary>
    public static readonly ActionSet Dragon = new(
    [
        UnitActions.Fallen with { Length = 2 },
        Once(TakeOff, 2) with { Moments = new() { [JungleAttackVfx.Wings] = 0.4f }, Behaviours = [nameof(SetDragonFlyUp)] },
        Once(Breath, 3) with { Pose = "attack1", Moments = new() { [JungleAttackVfx.FireOn] = 0.16f, [JungleAttackVfx.FireOff] = 0.84f } },
        Once(Land, 1) with { Behaviours = [nameof(SetDragonFlyDown)] },
        attack,
        UnitActions.Run with { Pose = "fly" },
        new() { Name = "hover", Length = 1, While = IsFlying, Behaviours = [nameof(SetDragonFlyUp)] },
        UnitActions.Idle,
    ]);

    public static readonly ActionSet Boss = new(
    [
        UnitActions.Fallen with { Length = 2.6f },
        Once(Spike, 1.5f) with { Pose = "attack1" },
        Once(Burst, 6) with { Pose = "attack2" },
        attack,
        UnitActions.Idle,
    ]);

    /// <summary>
    /// Takes its lengths from the MiniBoss class, whose landing wait uses the same constant. The
    /// prefix is needed because MiniBoss alone means this field.
    /// </summary>
    public static readonly ActionSet MiniBoss = new(
    [
        UnitActions.Fallen,
        Once(Leap, Simulation.MiniBoss.LeapSeconds),
        Once(Land, Simulation.MiniBoss.LandingSeconds) with { Moments = new() { [JungleAttackVfx.Landing] = 0 } },
        attack,
        UnitActions.Run,
        UnitActions.Idle,
    ]);

    static ActionState Once(string name, float seconds) => new() { Name = name, Trigger = name, Length = seconds };
}
