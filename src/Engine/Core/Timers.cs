namespace Tidehold.Engine;

/// <summary>All timers of a peer. Calls that a long frame missed are made up for.</summary>
sealed class Timers(Peer peer)
{
    /// <summary>Sums of frame times fall short of round numbers by rounding; that must not cost a frame.</summary>
    public const double Tolerance = 1e-6;

    readonly List<Timer> timers = [];

    public Timer Add(Component owner, Action action, double after, double interval)
    {
        var timer = new Timer(owner, action, peer.Clock.Now + after, interval);
        timers.Add(timer);
        return timer;
    }

    public void Run()
    {
        var now = peer.Clock.Now + Tolerance;
        var count = timers.Count;
        for (var i = 0; i < count; i++) timers[i].Run(peer, now);
        timers.RemoveAll(static timer => timer.IsOver);
    }
}
