namespace Tidehold.Game.Simulation.Maps;

/// <summary>Which square of ground each side's minimap shows.</summary>
public sealed record MapMinimap(MapRectangle Blue, MapRectangle Red);
