namespace Tidehold.Game.Simulation;

/// <summary>Where a hit comes from: the first part of a damage type's name.</summary>
public enum DamageActionSource
{
    Normal,
    Skill,
    Item,
    Reflect,
    Overtime,
}
