namespace Tidehold.Engine;

/// <summary>A number for each type, so that a peer finds its singletons without hashing.</summary>
static class Slot<T>
{
    public static readonly int Index = Slots.Next();
}

static class Slots
{
    static int count;

    public static int Next() => Interlocked.Increment(ref count) - 1;
}
