namespace Tidehold.Game.Ui.Front;

/// <summary>The requests that fill one list or page. A new load, or closing, drops the replies that are still on their way.</summary>
public sealed class LatestLoad
{
    const int ParallelRequests = 12;

    readonly List<Routine> routines = [];

    /// <summary>Loads end with the menu's scene at the latest.</summary>
    static Component Owner => BtnControllerMainMenu.instance!;

    /// <summary>Drops the earlier load and runs these routines side by side.</summary>
    public void Start(params ReadOnlySpan<IEnumerator<Wait>> requests)
    {
        Stop();
        foreach (var request in requests) Add(request);
    }

    /// <summary>One more routine of the current load.</summary>
    public void Add(IEnumerator<Wait> request) => routines.Add(Owner.Run(request));

    public void Stop()
    {
        foreach (var routine in routines) routine.Stop();
        routines.Clear();
    }

    /// <summary>Within a load: one routine for each of so many places, several at a time, until all have ended.</summary>
    public IEnumerator<Wait> ForEach(int count, Func<int, IEnumerator<Wait>> request)
    {
        var next = 0;
        Routine[] workers = [.. Enumerable.Range(0, Math.Min(count, ParallelRequests)).Select(_ => Owner.Run(Work()))];
        routines.AddRange(workers);
        foreach (var worker in workers) yield return Wait.For(worker);

        IEnumerator<Wait> Work()
        {
            while (next < count) yield return Wait.For(request(next++));
        }
    }
}
