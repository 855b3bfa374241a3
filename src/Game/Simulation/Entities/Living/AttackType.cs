namespace Tidehold.Game.Simulation;

/// <summary>Whether a unit strikes by hand or shoots.</summary>
public enum AttackType
{
    Melee,
    Range,
}
