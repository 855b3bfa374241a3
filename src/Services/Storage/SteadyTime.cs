namespace Tidehold.Services;

/// <summary>
/// The wall clock as it was at the start, and from then on the steady one. When a machine sets its clock, no match, search or
/// code grows older or younger by it.
/// </summary>
sealed class SteadyTime(TimeProvider clock) : TimeProvider
{
    readonly DateTimeOffset startedAt = clock.GetUtcNow();
    readonly long start = clock.GetTimestamp();

    public override long TimestampFrequency => clock.TimestampFrequency;

    public override DateTimeOffset GetUtcNow() => startedAt + clock.GetElapsedTime(start);
    public override long GetTimestamp() => clock.GetTimestamp();
    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period) =>
        clock.CreateTimer(callback, state, dueTime, period);
}
