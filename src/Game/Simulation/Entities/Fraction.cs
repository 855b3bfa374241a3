namespace Tidehold.Game.Simulation;

/// <summary>A side of the match.</summary>
public enum Fraction
{
    Blue,
    Red,
    /// <summary>Jungle monsters and map objects that belong to nobody.</summary>
    Neutral,
    /// <summary>Only watches, and sees everything.</summary>
    Spectator,
}
