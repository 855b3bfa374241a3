namespace Tidehold.Game.Simulation;

/// <summary>All blows that a hero received in the match, for kills, assists and the report at the end.</summary>
public sealed class HeroContinuousDamageHandler
{
    public DamageLog? currentLog;

    /// <summary>Oldest first.</summary>
    public readonly List<DamageLog> history = [];
    public float totalDamageReceivedFromHero, totalDamageDoneToHero;
}
