/*
 * Bounds a piece of ground by two corners, for scenery and minimaps.
 */
namespace Tidehold.Game.Simulation.Maps;

public sealed record MapRectangle(Vector2 Min, Vector2 Max);
