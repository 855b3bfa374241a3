/*
 * Tests when a silent game server and its matches count as lost, and that ages do not depend on
 * the machine's wall clock. MachineClock stands in for the system's time: Heartbeats sets up its
 * timer on it, and the tests move it by Pass, Sleep or Jump. No real time passes.
 */
namespace Tidehold.Services.Tests;

public sealed class HeartbeatTests
{
    static readonly GameServer harbour = new("harbour");

    readonly MachineClock clock = new();

    [Theory]
    [InlineData(50, 0, false)]
    [InlineData(70, 0, true)]
    // As a laptop, or a container that was paused: its server has had no chance to report.
    [InlineData(50, 3600, false)]
    [InlineData(70, 3600, true)]
    public void A_match_is_lost_when_its_server_is_silent_while_the_backend_runs(int silence, int sleep, bool isLost)
    {
        using var heartbeats = new Heartbeats(clock);
        // Moves well beyond the start, so that the grace after a restart can not explain the
        // result.
        clock.Pass(1000);
        heartbeats.Record(harbour, new ServerUsageReport(2, ["match"]));

        // A sleep of 3600 seconds rings the timer once, the 50 or 70 that follow once a second. So
        // 3650 seconds of silence are not yet a loss, but 70 waking ones are.
        clock.Sleep(sleep);
        clock.Pass(silence);

        Assert.Equal((isLost, isLost), (heartbeats.IsMatchLost("harbour", "match"), heartbeats.IsServerLost("harbour")));
    }

    [Fact]
    public void A_match_from_before_a_restart_has_a_full_timeout()
    {
        using var heartbeats = new Heartbeats(clock);
        // No report ever came from harbour, so the time counts from the start: 50 seconds are too
        // few, 70 enough.
        Assert.False(heartbeats.IsMatchLost("harbour", "match"));

        clock.Pass(50);
        Assert.False(heartbeats.IsMatchLost("harbour", "match"));
        clock.Pass(20);
        Assert.True(heartbeats.IsMatchLost("harbour", "match"));
    }

    [Theory]
    [InlineData(90)]
    [InlineData(-3600)]
    public void Nothing_grows_older_or_younger_when_the_machine_sets_its_clock(int jump)
    {
        var time = new SteadyTime(clock);
        var createdAt = time.NowMilliseconds();

        // Moves only the wall clock. Measured by that one, the age would be 95000 or -3595000
        // milliseconds instead of 5000.
        clock.Jump(jump);
        clock.Pass(5);

        Assert.Equal(5000, time.NowMilliseconds() - createdAt);
    }

    /// <summary>A machine's two clocks, the one that can be set and the steady one, and a timer, which rings once for all that it slept through.</summary>
    sealed class MachineClock : TimeProvider
    {
        DateTimeOffset wall = new(2030, 1, 1, 0, 0, 0, TimeSpan.Zero);
        long steady;
        Action ring = () => { };

        /// <summary>
        /// One tick is one second, so steady can count plain seconds.
        /// </summary>
        public override long TimestampFrequency => 1;

        public void Jump(int seconds) => wall += TimeSpan.FromSeconds(seconds);

        public void Sleep(int seconds)
        {
            (wall, steady) = (wall + TimeSpan.FromSeconds(seconds), steady + seconds);
            ring();
        }

        /// <summary>
        /// Goes second by second, so the timer rings as often as on a machine that is awake.
        /// </summary>
        public void Pass(int seconds)
        {
            for (var i = 0; i < seconds; i++) Sleep(1);
        }

        public override DateTimeOffset GetUtcNow() => wall;
        public override long GetTimestamp() => steady;

        public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
        {
            // Pass rings once a second, which is right only for a timer with this period.
            Assert.Equal(TimeSpan.FromSeconds(1), period);
            ring = () => callback(state);
            // System is TimeProvider.System here. This timer does not fire; it only gives the
            // caller something to dispose of, while ring does the calling.
            return System.CreateTimer(static _ => { }, null, Timeout.InfiniteTimeSpan, Timeout.InfiniteTimeSpan);
        }
    }
}
