/*
 * Stamps each wave's units with the room ID before they spawn on the network.
 */
namespace Tidehold.Game.Simulation;

/// <summary>Brings units into a match.</summary>
public partial class LivingEntitySpawner : SpawnerBase<LivingEntity>
{
    public string gameroomID = "";

    protected override void Prepare(LivingEntity entity)
    {
        // Set before the base call, so that OnSpawnEntity already finds it.
        entity.gameRoomID = gameroomID;
        base.Prepare(entity);
    }
}
