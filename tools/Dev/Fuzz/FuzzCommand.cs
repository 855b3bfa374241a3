/*
 * Drives one FuzzRun through ten stages and notes the size of the heap after each. The faults of
 * the run and the growth of the heap decide the exit code: 0 without any, otherwise 1.
 */
using Tidehold.Engine.Content;
using Tidehold.Game;

namespace Tidehold.Dev.Fuzz;

/// <summary><c>fuzz</c>: hostile clients against a server, with a line of figures for each tenth of the run.</summary>
static class FuzzCommand
{
    const int Stages = 10;
    const long MostHeapGrowth = 64 << 20;

    public static int Run(CommandLine arguments)
    {
        var messages = arguments.Number("messages", otherwise: 1000000);
        var seed = arguments.Number("seed", otherwise: 1);
        arguments.RefuseRest();

        var data = new GameData(ContentFolder.Find());
        using var run = new FuzzRun(data, seed, seated: data.Catalogue.Heroes.Count);
        var heaps = new List<long>();
        for (var stage = 1; stage <= Stages; stage++)
        {
            // The target is a running total: of 1,000,000 messages, stage 3 plays up to 300,000.
            // Multiplying as long keeps large counts from overflowing.
            run.Run((long)messages * stage / Stages);
            heaps.Add(GC.GetTotalMemory(forceFullCollection: true));
            Console.WriteLine($"{run.Messages,9:N0} messages over {run.Connections,6:N0} connections in {run.Seconds,4:F0} s: heap {heaps[^1] >> 20} MB, "
                + $"log {run.LogBytes >> 10} kB, to an honest player {run.BytesPerSecond / 1024:F1} kB/s");
        }

        var faults = run.Faults().ToList();
        // Growth counts from the end of the first stage, so what the rooms take up at the start is
        // left out.
        if (heaps[^1] - heaps[0] > MostHeapGrowth) faults.Add("The heap keeps growing.");
        Console.WriteLine(faults.Count == 0 ? "No exception, no player disturbed, heap and log bounded." : string.Join('\n', faults));
        return faults.Count == 0 ? 0 : 1;
    }
}
