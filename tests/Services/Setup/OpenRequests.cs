using System.Diagnostics;

namespace Tidehold.Services.Tests;

/// <summary>
/// Counts the requests that a test's clients have on their way. A game's clock that runs faster than the machine's must
/// stand still for them, or a busy machine looks like an outage.
/// </summary>
public sealed class OpenRequests : IDisposable
{
    static readonly AsyncLocal<OpenRequests?> asking = new();

    readonly ActivityListener listener;
    int count;

    public OpenRequests()
    {
        listener = new ActivityListener
        {
            ShouldListenTo = static source => source.Name == "System.Net.Http",
            Sample = static (ref _) => ActivitySamplingResult.PropagationData,
            ActivityStarted = _ => Count(1),
            ActivityStopped = _ => Count(-1),
        };
        ActivitySource.AddActivityListener(listener);

        void Count(int change)
        {
            if (asking.Value == this) Interlocked.Add(ref count, change);
        }
    }

    public bool Any => Volatile.Read(ref count) > 0;

    /// <summary>What the caller asks from now on is counted here.</summary>
    public void Watch() => asking.Value = this;

    public void Dispose() => listener.Dispose();
}
