/*
 * Holds the places of one side's base, and makes the other side's by turning each with the same
 * HalfTurn.
 */
namespace Tidehold.Game.Simulation.Maps;

public sealed record MapBase(MapDisc Nexus, MapDisc Fountain, MapDisc Guardian, MapSpot[] HeroSpawns, MapBox WindShield)
{
    internal MapBase Turned(HalfTurn turn) => new(
        Nexus.Turned(turn),
        Fountain.Turned(turn),
        Guardian.Turned(turn),
        [.. HeroSpawns.Select(spawn => spawn.Turned(turn))],
        WindShield.Turned(turn));
}
