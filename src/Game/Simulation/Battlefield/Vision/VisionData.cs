namespace Tidehold.Game.Simulation;

/// <summary>Where a unit stands on the ground, for the fog of war.</summary>
/// <param name="id">The network id of the unit's controller.</param>
/// <param name="entityType"><see cref="Registered"/> or <see cref="Updated"/>; nothing depends on it.</param>
/// <param name="isIgnore">The unit sees nothing: it is dead or reviving.</param>
public readonly record struct VisionData(uint id, byte entityType, Vector2 position, Fraction fraction, bool isIgnore)
{
    public const byte Registered = 210, Updated = 255;
}
