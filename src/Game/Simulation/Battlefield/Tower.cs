namespace Tidehold.Game.Simulation;

/// <summary>A side's stone guard of a lane.</summary>
public partial class Tower : LivingEntity
{
    public override float AimHeight => 5;
    public override float EffectScale => 1;

    /// <summary>How near its ring of warning shows a hero to be.</summary>
    public enum WarningType
    {
        Green,
        Yellow,
        Red,
    }
}
