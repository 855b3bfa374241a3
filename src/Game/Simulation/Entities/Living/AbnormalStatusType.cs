namespace Tidehold.Game.Simulation;

/// <summary>The kind of harm that a buff does to its owner's freedom; immune owners refuse all but <see cref="None"/>.</summary>
public enum AbnormalStatusType
{
    None,
    Stun,
    Slow,
    Knockback,
    KnockUp,
    AttackSpeedDown,
    AxoltCurse,
    Gravity,
    ReduceHealthRegen,
    Sleep,
    PreSleep,
    Burn,
}
