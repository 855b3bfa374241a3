/*
 * Pairs a name with a point, listed outside the half that is turned.
 */
namespace Tidehold.Game.Simulation.Maps;

public sealed record MapViewpoint(string Name, Vector3 At);
