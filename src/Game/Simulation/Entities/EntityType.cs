namespace Tidehold.Game.Simulation;

/// <summary>The kinds of target that a player can pick from a list.</summary>
public enum EntityType
{
    Hero,
    Minion,
    Jungle,
    Tower,
}
