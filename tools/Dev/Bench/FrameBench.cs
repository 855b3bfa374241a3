using Tidehold.Client.Drawing;
using Tidehold.Client.Window;
using Tidehold.Dev.Gallery;
using static Tidehold.Dev.Bench.BenchCommand;

namespace Tidehold.Dev.Bench;

/// <summary>
/// What a frame of a team fight costs, interface and effects included, one figure a line; those of the better qualities
/// bear their names.
/// </summary>
static class FrameBench
{
    const float Step = 1 / 60f;

    /// <summary>One round of the fight, so that everything in it was loaded before.</summary>
    const int WarmUp = 260;

    const int Rounds = 12, FramesARound = 8;

    public static void Run((int Width, int Height)? size)
    {
        foreach (var quality in Enum.GetValues<Quality>())
        {
            using var room = new GalleryRoom();
            room.Open(new WindowOptions(size, Hidden: true, quality));
            using var stage = room.SetUp(room.Gallery.Find("match").Single());
            Measure(room.Window, stage, quality == Quality.Plain ? "" : $"-{quality.ToString().ToLowerInvariant()}");
        }
    }

    static void Measure(GameWindow window, GalleryStage stage, string suffix)
    {
        using var quad = new FullQuad(window);
        Action drawQuad = quad.Draw, drawFrame = Frame;
        for (var i = 0; i < WarmUp; i++) stage.Step(Step);
        window.SharpenGround(stage.Peer);
        for (var i = 0; i < FramesARound; i++) Frame();

        // Both take turns, so that a busy machine weighs on them alike; the least disturbed frame of each counts.
        var (frameTime, quadTime, bytes, draws) = (double.MaxValue, double.MaxValue, new List<long>(), 0);
        for (var round = 0; round < Rounds; round++)
            for (var i = 0; i < FramesARound; i++)
            {
                quadTime = Math.Min(quadTime, Seconds(drawQuad));
                var allocated = GC.GetAllocatedBytesForCurrentThread();
                frameTime = Math.Min(frameTime, Seconds(drawFrame));
                bytes.Add(GC.GetAllocatedBytesForCurrentThread() - allocated);
                draws = Math.Max(draws, window.Count.Draws);
            }
        bytes.Sort();
        Print($"frame-bytes{suffix}", bytes[bytes.Count / 2], "bytes");
        Print($"draw-calls{suffix}", draws, "calls");
        Print($"frame-triangles{suffix}", window.Count.Triangles, "triangles");
        Print($"frame-ms{suffix}", frameTime * 1000, "ms");
        Print($"frame-quads{suffix}", frameTime / quadTime, "quads");

        void Frame()
        {
            stage.Step(Step);
            window.DrawStill(stage.Peer);
        }
    }
}
