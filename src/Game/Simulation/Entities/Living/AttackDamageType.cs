namespace Tidehold.Game.Simulation;

/// <summary>Which damage a unit's normal attacks do.</summary>
public enum AttackDamageType
{
    Physical,
    Magical,
}
