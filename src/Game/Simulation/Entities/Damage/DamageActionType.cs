namespace Tidehold.Game.Simulation;

/// <summary>The last part of a damage type's name.</summary>
public enum DamageActionType
{
    Physical_Damage,
    Magical_Damage,
}
