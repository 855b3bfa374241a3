namespace Tidehold.Game.Simulation.Maps;

/// <summary>What exists a single time, equally far from both sides.</summary>
public sealed record MapMiddle(MapCamp[] Camps, MapPit[] Pits, MapBush[] Bushes);
