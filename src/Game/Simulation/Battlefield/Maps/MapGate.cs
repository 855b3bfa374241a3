/*
 * Gives an opening's direction and width, for a pit's mouth and sluice.
 */
namespace Tidehold.Game.Simulation.Maps;

public sealed record MapGate(float Yaw, float Width);
