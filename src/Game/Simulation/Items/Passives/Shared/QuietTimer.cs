namespace Tidehold.Game.Simulation.Passives;

/// <summary>Counts the ticks since something last happened to a hero; its passive says what, by restarting it.</summary>
sealed class QuietTimer : NoHitTimerBuff
{
    /// <summary>Raised once a tick at most, however many hits land in it.</summary>
    public readonly Callbacks onRestartCallback = new();

    /// <param name="onQuiet">Called once each time the timer runs out.</param>
    public QuietTimer(ItemPassive passive, int id, int ticks, Action onQuiet) : base(id, passive.Hero, ticks)
    {
        onActiveCallback.Add(onQuiet);
        passive.AddCompanion(this);
    }

    public void Restart()
    {
        if (timerTick == 0) return;
        ResetTimer();
        onRestartCallback.Invoke();
    }
}
