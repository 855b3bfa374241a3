namespace Tidehold.Game.Simulation.Maps;

/// <summary>Match seconds until something is first there, and until it is there again after it was taken.</summary>
public sealed record MapRhythm(float First, float Again);
