namespace Tidehold.Tests;

static class Allocation
{
    /// <summary>A collection, which other tests cause meanwhile, adds up to this to a thread's count.</summary>
    const int SmallestObject = 24;

    /// <summary>How many bytes the work takes, on this thread.</summary>
    public static long Of(Action work)
    {
        var (collections, before) = (GC.CollectionCount(0), GC.GetAllocatedBytesForCurrentThread());
        work();
        var bytes = GC.GetAllocatedBytesForCurrentThread() - before;
        return Math.Max(0, bytes - SmallestObject * (GC.CollectionCount(0) - collections));
    }
}
