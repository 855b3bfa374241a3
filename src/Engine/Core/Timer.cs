/*
 * Timers gives Run the current time, Run makes the calls due by then, and a timer whose IsOver is
 * set is dropped.
 */
namespace Tidehold.Engine;

/// <summary>A one-shot or repeating call, for as long as its component lives.</summary>
public sealed class Timer
{
    readonly Component owner;
    readonly Action action;
    readonly double interval;
    double next;

    internal Timer(Component owner, Action action, double next, double interval)
    {
        this.owner = owner;
        this.action = action;
        this.next = next;
        this.interval = interval;
    }

    internal bool IsOver { get; private set; }

    public void Stop() => IsOver = true;

    internal void Run(Peer peer, double now)
    {
        while (!IsOver && next <= now)
        {
            if (owner.IsRemoved)
            {
                IsOver = true;
                return;
            }
            // Counted from the due time, not from now: with next 1, interval 1 and now 3.5 the
            // action runs three times, leaving next at 4.
            next += interval;
            // A zero interval would never move next past now, and the loop would not end.
            if (interval <= 0) IsOver = true;
            try
            {
                action();
            }
            catch (Exception e)
            {
                peer.Log.Failure($"A timer of {owner}", e);
            }
        }
    }
}
