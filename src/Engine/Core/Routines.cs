namespace Tidehold.Engine;

/// <summary>The routines of a peer that wait for something.</summary>
sealed class Routines(Peer peer)
{
    readonly List<Routine> waiting = [];

    public Routine Start(Component owner, IEnumerator<Wait> steps)
    {
        var routine = new Routine(owner, steps);
        routine.Step(peer);
        if (!routine.HasEnded) waiting.Add(routine);
        return routine;
    }

    /// <summary>Resumes every routine whose wait is over; those started meanwhile wait for the next time.</summary>
    public void Resume(WaitKind moment)
    {
        var count = waiting.Count;
        for (var i = 0; i < count; i++)
        {
            var routine = waiting[i];
            if (routine.Owner.IsRemoved) routine.Stop();
            if (!routine.HasEnded) routine.Resume(moment, peer);
        }
        waiting.RemoveAll(static routine => routine.HasEnded);
    }
}
