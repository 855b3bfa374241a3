namespace Tidehold.Game.Simulation;

/// <summary>One entry of a wave.</summary>
/// <param name="spawnTransform">Where it appears.</param>
/// <param name="delay">Seconds until the next entry.</param>
public sealed record SpawnEntitySetting(Template spawnPrefab, SceneObject spawnTransform, float delay);
