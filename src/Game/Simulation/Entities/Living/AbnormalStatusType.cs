namespace Tidehold.Game.Simulation;

/// <summary>The kind of crowd control or debuff that a buff is; immune owners refuse all but <see cref="None"/>.</summary>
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
