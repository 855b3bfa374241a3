using Tidehold.Engine.Content;
using Tidehold.Game;
using static Tidehold.Dev.Bench.BenchCommand;

namespace Tidehold.Dev.Bench;

/// <summary>
/// What a room's tick costs the server in four minutes of a simulated match, with the players' commands and all that is
/// sent to them, but without sockets.
/// </summary>
static class RoomBench
{
    const int TicksASecond = (int)ConstantParameter.TickRate, MeasuredSeconds = 4 * 60;

    /// <param name="minute">Of the match, from which it is measured.</param>
    public static void Run(int minute)
    {
        var fromTick = minute * 60 * TicksASecond;
        using var simulation = new MatchSimulation(new GameData(ContentFolder.Find()), seed: 1);
        if (!simulation.RunUntil(() => simulation.Match?.gameTick >= fromTick, within: (minute + 5) * 60))
            throw new InvalidOperationException($"The match doesn't reach minute {minute}.");

        Action serverFrame = simulation.ServerFrame;
        var (costs, yardsticks, bytes) = (new double[MeasuredSeconds], new double[MeasuredSeconds], 0L);
        for (var second = 0; second < MeasuredSeconds; second++)
        {
            yardsticks[second] = Seconds(Yardstick);
            for (var tick = 0; tick < TicksASecond; tick++)
            {
                var before = GC.GetAllocatedBytesForCurrentThread();
                costs[second] += Seconds(serverFrame) / TicksASecond;
                bytes += GC.GetAllocatedBytesForCurrentThread() - before;
                simulation.ClientFrames();
            }
        }
        // The median leaves out the seconds in which the machine ran something else.
        var cost = costs.Order().ElementAt(MeasuredSeconds / 2);
        Print("room-tick-ms", cost * 1000, "ms");
        Print("room-tick-yardsticks", cost / yardsticks.Min(), "yardsticks");
        Print("room-tick-bytes", bytes / (MeasuredSeconds * TicksASecond), "bytes");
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
