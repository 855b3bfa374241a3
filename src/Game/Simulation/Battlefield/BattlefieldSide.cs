/*
 * Holds what the builder placed for one side, and the templates for the structures that are still
 * to be spawned there. Battlefield.Join passes the room id on to each side before its spawners can
 * use it.
 */
namespace Tidehold.Game.Simulation;

/// <summary>One side's part of the battlefield. Lanes come in the order of <see cref="LaneType"/>.</summary>
public sealed class BattlefieldSide
{
    public required Fraction Fraction { get; init; }
    public required LaneMinionSpawner[] MinionSpawners { get; init; }
    public required LaneTowerManager[] TowerManagers { get; init; }
    public required Fountain Fountain { get; init; }
    public required SceneObject[] HeroSpawns { get; init; }

    /// <summary>
    /// Bare spots: the templates below with matching names say what belongs on them.
    /// </summary>
    public required SceneObject NexusPlace { get; init; }
    public required SceneObject GuardianPlace { get; init; }
    public required SceneObject WindShieldPlace { get; init; }

    public required Template Nexus { get; init; }
    public required Template Guardian { get; init; }
    public required Template WindShield { get; init; }

    internal void Join(string gameroomID)
    {
        Fountain.gameRoomID = gameroomID;
        foreach (var spawner in MinionSpawners) spawner.gameroomID = gameroomID;
        foreach (var towers in TowerManagers)
        {
            towers.gameroomID = gameroomID;
            // Heal stone spawners have no list of their own and are reached through their lane's
            // tower manager, which must therefore have one.
            towers.healStoneSpawner!.GameroomID = gameroomID;
        }
    }
}
