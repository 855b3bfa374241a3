using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Tidehold.Server;

/// <summary>Runs a server in real time until somebody ends the program.</summary>
static class ServerLoop
{
    /// <summary>Frames later than this are dropped: the machine was asleep.</summary>
    const double MostSecondsLate = 2;

    public static void Run(GameServer server)
    {
        var isEnding = false;
        void End(PosixSignalContext signal) => signal.Cancel = isEnding = true;
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);

        var time = Stopwatch.StartNew();
        var next = 0d;
        while (!Volatile.Read(ref isEnding))
        {
            var wait = next - time.Elapsed.TotalSeconds;
            if (wait > 0) Thread.Sleep(TimeSpan.FromSeconds(wait));
            else if (wait < -MostSecondsLate) next -= wait;
            server.Frame();
            next += GameServer.FrameSeconds;
        }
    }
}
