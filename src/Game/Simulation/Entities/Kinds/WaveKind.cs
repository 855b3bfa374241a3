namespace Tidehold.Game.Simulation;

/// <summary>The waves of minions that each lane gets.</summary>
/// <param name="Units">The kinds, in the order in which they set out.</param>
/// <param name="SpawnCooldown">Ticks between two waves.</param>
/// <param name="Delay">Seconds between two minions.</param>
public sealed record WaveKind(string[] Units, bool[] ActiveSetting, int SpawnCooldown, float Delay, int CurrentLevelOfEntity);
