namespace Tidehold.Game.Simulation;

/// <summary>Brings a camp's monsters back.</summary>
public partial class JungleCampSpawner : LivingEntitySpawner
{
    /// <summary>How far a monster of the camp has followed a hero.</summary>
    public enum WarningType
    {
        Green,
        Yellow,
        Red,
    }

    public JungleType jungleType;

    /// <summary>The side in whose half the camp lies; neutral in the river.</summary>
    public Fraction jungleFraction;

    /// <summary>Client: shows the player whom one of its monsters chases how far that one goes.</summary>
    public readonly WarningRing jungleWarningIndicator = new();
}
