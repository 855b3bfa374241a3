using Tidehold.Client.Drawing;
using Tidehold.Client.Window;
using Tidehold.Dev.Pictures;
using Tidehold.Server;
using static Tidehold.Dev.Bench.BenchCommand;

namespace Tidehold.Dev.Bench;

/// <summary>
/// What the frames of a real team fight cost at plain quality, the client's own game logic included. Nothing is warmed up but
/// the ground: the slowest frame tells of whatever is loaded too late.
/// </summary>
static class FightBench
{
    const int Seed = 3, GroundFrames = 40, Frames = 300;

    public static void Run((int Width, int Height)? size)
    {
        using var reporter = new Reporter(new WindowOptions(size, Hidden: true, Quality.Plain), Seed);
        if (!reporter.WaitFor(Shot.Fight)) throw new InvalidOperationException("This match has no team fight; try another seed.");
        var client = reporter.Client;
        using var quad = new FullQuad(client.Window);
        Action drawQuad = quad.Draw, play = () => client.Advance((float)GameServer.FrameSeconds), draw = () => client.Window.DrawStill(client.Peer);
        client.Window.SharpenGround(client.Peer);
        for (var i = 0; i < GroundFrames; i++) client.Window.DrawStill(client.Peer);

        var (frames, quads, bytes) = (new double[Frames], new double[Frames], new double[Frames]);
        for (var i = 0; i < Frames; i++)
        {
            reporter.AdvanceOthers();
            quads[i] = Seconds(drawQuad);
            frames[i] = Seconds(play);

            // Only drawing counts: the pilot who plays this client allocates, which a player doesn't.
            var allocated = GC.GetAllocatedBytesForCurrentThread();
            frames[i] += Seconds(draw);
            bytes[i] = GC.GetAllocatedBytesForCurrentThread() - allocated;
        }
        Print("fight-draw-bytes", Median(bytes), "bytes");
        Print("fight-quads", Median(frames) / Median(quads), "quads");
        Print("fight-slowest", frames.Max() / Median(frames), "medians");
    }

    static double Median(double[] values) => values.Order().ElementAt(values.Length / 2);
}
