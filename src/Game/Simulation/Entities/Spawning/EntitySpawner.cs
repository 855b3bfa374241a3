namespace Tidehold.Game.Simulation;

/// <summary>Brings things that don't fight into a match.</summary>
public partial class EntitySpawner : SpawnerBase<BaseEntity>
{
    public string GameroomID = "";
}
