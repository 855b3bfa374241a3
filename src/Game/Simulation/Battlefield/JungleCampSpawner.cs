namespace Tidehold.Game.Simulation;

/// <summary>Brings a camp's monsters back.</summary>
public partial class JungleCampSpawner : LivingEntitySpawner
{
    /// <summary>How near its ring of warning shows a hero to be.</summary>
    public enum WarningType
    {
        Green,
        Yellow,
        Red,
    }
}
