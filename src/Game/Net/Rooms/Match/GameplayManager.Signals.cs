using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Net;

/// <summary>Each side gives one signal at a time, as long as its players' buttons are locked.</summary>
public sealed partial class GameplayManager
{
    /// <summary>Server: the moment in which each side gave its last signal.</summary>
    readonly Dictionary<Fraction, double> lastSignals = [];

    public bool IsSignalLocked(Fraction side) =>
        lastSignals.TryGetValue(side, out var last) && Peer.Clock.Now < last + SignalLockTicks * TickSeconds;

    public void LockSignals(Fraction side) => lastSignals[side] = Peer.Clock.Now;
}
