namespace Tidehold.Game.Simulation;

/// <summary>The base numbers of a kind of unit, or what it gains with each level.</summary>
public sealed record BasicStatDatabase(string name, BasicStats stats);
