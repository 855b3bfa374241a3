namespace Tidehold.Services.Tests;

public sealed class HeartbeatTests
{
    static readonly GameServer harbour = new("harbour");

    readonly SetClock clock = new();

    [Theory]
    // A paused virtual machine wakes up and sets its clock.
    [InlineData(90, 5, false)]
    [InlineData(-3600, 5, false)]
    [InlineData(-3600, 70, true)]
    [InlineData(0, 70, true)]
    public void A_match_is_lost_when_its_server_is_silent_whatever_happens_to_the_clock(int jump, int silence, bool isLost)
    {
        var time = new SteadyTime(clock);
        var heartbeats = new Heartbeats(time);
        clock.Pass(1000);
        var createdAt = time.NowMilliseconds();
        heartbeats.Record(harbour, new ServerUsageReport(2, ["match"]));

        clock.Jump(jump);
        clock.Pass(silence);

        Assert.Equal((isLost, isLost), (heartbeats.IsMatchLost("harbour", "match", createdAt), heartbeats.IsServerLost("harbour", createdAt)));
    }

    [Fact]
    public void A_match_from_before_a_restart_is_lost_in_time_also_when_the_clock_was_set_back()
    {
        var createdAt = new SteadyTime(clock).NowMilliseconds();
        clock.Jump(-3600);
        var restarted = new Heartbeats(new SteadyTime(clock));

        clock.Pass(50);
        Assert.False(restarted.IsMatchLost("harbour", "match", createdAt));
        clock.Pass(20);
        Assert.True(restarted.IsMatchLost("harbour", "match", createdAt));
    }

    /// <summary>A machine's two clocks: the one that can be set, and the steady one.</summary>
    sealed class SetClock : TimeProvider
    {
        DateTimeOffset wall = new(2030, 1, 1, 0, 0, 0, TimeSpan.Zero);
        long steady;

        public override long TimestampFrequency => 1;

        public void Jump(int seconds) => wall += TimeSpan.FromSeconds(seconds);

        public void Pass(int seconds) => (wall, steady) = (wall + TimeSpan.FromSeconds(seconds), steady + seconds);

        public override DateTimeOffset GetUtcNow() => wall;
        public override long GetTimestamp() => steady;
    }
}
