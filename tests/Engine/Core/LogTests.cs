/*
 * Checks what Log passes to its writer and what LogFile puts on disk: foreign text stays within
 * its entry, repeated failures are capped and a failed write throws nothing.
 */
namespace Tidehold.Engine.Tests.Core;

public sealed class LogTests
{
    readonly List<string> lines = [];
    readonly Peer peer;

    public LogTests() => peer = new Peer("test", log: new Log("test", (_, text) => lines.Add(text)));

    [Fact]
    public void Outside_text_neither_forges_a_line_nor_fills_the_log()
    {
        const string Forgery = "x\n12:00:00 server info: forged\r\u001b[2J";

        peer.Log.Info(Forgery);
        peer.Log.Outside("refused", Forgery + new string('x', 30_000));
        peer.Log.Failure("A step", new FormatException(Forgery));

        // A line break may stand only before a space, so continued text is indented and can't pass
        // for an entry of its own.
        Assert.All(lines, line => Assert.DoesNotMatch("\n[^ ]|\r|\u001b", line));
        Assert.All(lines, line => Assert.InRange(line.Length, 1, 400));
    }

    [Fact]
    public void A_failure_in_every_frame_is_capped_and_logged_again_in_the_next_minute()
    {
        peer.On(FramePhase.Late, static () => throw new InvalidOperationException("broken"));

        for (var frame = 0; frame < 150; frame++) peer.Frame(1);

        // 150 frames of one second touch three minutes, and each minute lets 20 of the failures
        // through.
        Assert.Equal(3 * 20, lines.Count(line => line.Contains("broken")));
    }

    [Fact]
    public void A_log_file_takes_whole_lines_and_a_full_disk_ends_nobody()
    {
        var path = Path.GetTempFileName();
        using (var file = LogFile.Open(path))
        {
            file.WriteLine("The tide 🌊 turns");
            file.WriteLine((object)7);
        }
        Assert.Equal(["The tide 🌊 turns", "7"], File.ReadAllLines(path));
        File.Delete(path);

        // Linux has this device, on which every write fails for want of space.
        if (!OperatingSystem.IsLinux()) return;
        using var full = LogFile.Open("/dev/full");
        full.WriteLine("lost");
    }
}
