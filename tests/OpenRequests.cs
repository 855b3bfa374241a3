using System.Collections.Concurrent;
using System.Diagnostics;

namespace Tidehold.Tests;

/// <summary>Counts the web requests that each test has on their way.</summary>
static class OpenRequests
{
    static readonly ConcurrentDictionary<string, int> counts = [];

    static OpenRequests() => ActivitySource.AddActivityListener(new ActivityListener
    {
        ShouldListenTo = static source => source.Name == "System.Net.Http",
        Sample = static (ref _) => ActivitySamplingResult.PropagationData,
        ActivityStarted = static _ => Count(1),
        ActivityStopped = static _ => Count(-1),
    });

    public static bool Any => counts.GetValueOrDefault(Test) > 0;

    /// <summary>Flows from a test into all that it starts, the requests of its clients and servers too.</summary>
    static string Test => TestContext.Current.Test?.UniqueID ?? "";

    static void Count(int change) => counts.AddOrUpdate(Test, change, (_, count) => count + change);
}
