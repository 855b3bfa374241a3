using System.Collections.Concurrent;

namespace Tidehold.Engine.Timelines;

/// <summary>Numbered pose names, each text made once.</summary>
static class PoseNames
{
    static readonly ConcurrentDictionary<(string, int), string> names = [];

    public static string Numbered(string pose, int index) => names.GetOrAdd((pose, index), static key => key.Item1 + key.Item2);
}
