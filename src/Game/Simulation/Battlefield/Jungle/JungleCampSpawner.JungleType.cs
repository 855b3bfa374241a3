/*
 * Lists the kinds of camp, whose names form the camp keys and whose numbers go into remote calls.
 */
namespace Tidehold.Game.Simulation;

public sealed partial class JungleCampSpawner
{
    /// <summary>What lives in a camp.</summary>
    public enum JungleType
    {
        Bunny,
        Spider,
        Bear,
        Bird,
        Blue,
        Red,
        Treant,
        Dragon,
        Boss,
        SmallDragon,
    }
}
