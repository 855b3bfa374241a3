namespace Tidehold.Game.Simulation.Maps;

/// <summary>A walled ring for a great monster: a wide mouth, and a narrow sluice behind.</summary>
public sealed record MapPit(string Name, JungleCampSpawner.JungleType Holds, Vector3 At, float Radius, MapGate Mouth, MapGate Sluice);
