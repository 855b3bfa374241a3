using static Tidehold.Dev.Bench.BenchCommand;

namespace Tidehold.Dev.Bench;

/// <summary>What a room's step costs, one figure a line.</summary>
static class RoomBench
{
    const int WarmUp = 2000, Rounds = 20, TicksARound = 200;

    public static void Run()
    {
        using var room = new BattleRoom();
        for (var tick = 0; tick < WarmUp; tick++) room.Tick();

        // Rounds of both take turns, so that a busy machine weighs on them alike; the best round is the least disturbed one.
        var (tickTime, yardstick, bytes, sent) = (double.MaxValue, double.MaxValue, long.MaxValue, room.BytesSent);
        for (var round = 0; round < Rounds; round++)
        {
            yardstick = Math.Min(yardstick, Seconds(Yardstick));
            var allocated = GC.GetAllocatedBytesForCurrentThread();
            tickTime = Math.Min(tickTime, Seconds(() =>
            {
                for (var tick = 0; tick < TicksARound; tick++) room.Tick();
            }) / TicksARound);
            bytes = Math.Min(bytes, (GC.GetAllocatedBytesForCurrentThread() - allocated) / TicksARound);
        }
        Print("room-tick-ms", tickTime * 1000, "ms");
        Print("room-tick-yardsticks", tickTime / yardstick, "yardsticks");
        Print("room-tick-bytes", bytes, "bytes");
        Print("room-player-bytes", (room.BytesSent - sent) / (double)(Rounds * TicksARound) * 20 / 10, "bytes/s");
    }

    /// <summary>A fixed piece of work, by which figures from different machines can be compared.</summary>
    static void Yardstick()
    {
        Span<float> numbers = stackalloc float[1024];
        for (var pass = 0; pass < 1000; pass++)
            for (var i = 1; i < numbers.Length; i++)
                numbers[i] = MathF.Sqrt(numbers[i - 1] + i) * 0.5f;
        if (numbers[^1] < 0) throw new InvalidOperationException("The yardstick measures nothing.");
    }
}
