namespace Tidehold.Tests;

static class Patience
{
    /// <summary>How long a test waits for what takes real time. Only a failed one ever does, however busy the machine is.</summary>
    public static readonly TimeSpan Longest = TimeSpan.FromMinutes(5);
}
