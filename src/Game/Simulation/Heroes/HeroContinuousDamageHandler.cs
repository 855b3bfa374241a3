namespace Tidehold.Game.Simulation;

/// <summary>All damage that a hero took in the match, oldest first.</summary>
public sealed class HeroContinuousDamageHandler
{
    public readonly List<DamageLog> history = [];
    public DamageLog? currentLog;
    public float totalDamageReceivedFromHero, totalDamageDoneToHero;

    public void Add(DamageLog log)
    {
        history.Add(log);
        currentLog = log;
    }
}
