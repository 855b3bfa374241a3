namespace Tidehold.Game.Simulation;

/// <summary>The heart of a side. When it falls, the match is over.</summary>
public partial class Nexus : Tower;
