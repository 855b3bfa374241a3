namespace Tidehold.Game.Simulation;

/// <summary>
/// The battlefield of one match, as its scene holds it from the start: the spawners, and the places where the match puts
/// the rest. Server and clients have the same one.
/// </summary>
public sealed class Battlefield(BattlefieldSide blue, BattlefieldSide red, JungleCampSpawner[] jungleCamps) : Component
{
    public BattlefieldSide Blue { get; } = blue;
    public BattlefieldSide Red { get; } = red;

    /// <summary>The camps and the birds' nests.</summary>
    public JungleCampSpawner[] JungleCamps { get; } = jungleCamps;

    public BattlefieldSide Of(Fraction side) => side == Fraction.Red ? Red : Blue;

    /// <summary>Server: gives all spawners their room id.</summary>
    public void Join(string gameroomID)
    {
        Blue.Join(gameroomID);
        Red.Join(gameroomID);
        foreach (var camp in JungleCamps) camp.gameroomID = gameroomID;
    }
}
