/*
 * Reads the subject and options, runs the benchmarks chosen, and gives them Seconds for timing and
 * Print for their figures. Without a subject it runs all but the backend's, which must be asked
 * for by name.
 */
using System.Diagnostics;
using Tidehold.Client.Window;

namespace Tidehold.Dev.Bench;

/// <summary><c>bench</c>: measures the game or the backend and prints one figure a line, so that builds can be compared.</summary>
static class BenchCommand
{
    const int MiddleGameMinute = 8;

    public static int Run(CommandLine arguments)
    {
        var subject = arguments.Next();
        var size = arguments.Size();
        var minute = arguments.Option("minute") is { } text ? int.Parse(text) : MiddleGameMinute;
        // Left-over arguments are refused before anything is measured; a minute that is no number
        // fails even earlier, in int.Parse.
        arguments.RefuseRest();
        switch (subject)
        {
            case null:
                ServerBench.Run(minute);
                RoomBench.Run(minute);
                FrameBench.Run(size);
                FightBench.Run(size);
                return 0;
            case "server":
                ServerBench.Run(minute);
                return 0;
            case "fight":
                FightBench.Run(size);
                return 0;
            case "room":
                RoomBench.Run(minute);
                return 0;
            case "backend":
                // Blocks until the asynchronous run ends and rethrows its exception as it is, not
                // in an AggregateException.
                BackendBench.Run().GetAwaiter().GetResult();
                return 0;
            default:
                throw new ArgumentException($"There is no benchmark '{subject}'.");
        }
    }

    public static double Seconds(Action work)
    {
        var start = Stopwatch.GetTimestamp();
        work();
        return Stopwatch.GetElapsedTime(start).TotalSeconds;
    }

    public static void Print(string name, double value, string unit, string format = "0.####") =>
        Console.WriteLine($"{name} {value.ToString(format)} {unit}");
}
