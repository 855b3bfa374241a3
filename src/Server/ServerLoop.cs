using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Tidehold.Server;

/// <summary>Runs a server in real time until somebody ends the program, or nobody has needed it for a while.</summary>
static class ServerLoop
{
    /// <summary>Frames later than this are dropped: the machine was asleep.</summary>
    const double MostSecondsLate = 2;

    public static void Run(GameServer server, double? idleMinutes)
    {
        var isEnding = false;
        void End(PosixSignalContext signal) => signal.Cancel = isEnding = true;
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);

        var time = Stopwatch.StartNew();
        var (next, lastNeeded) = (0d, 0d);
        while (!Volatile.Read(ref isEnding) && !(next - lastNeeded > idleMinutes * 60))
        {
            var wait = next - time.Elapsed.TotalSeconds;
            if (wait > 0) Thread.Sleep(TimeSpan.FromSeconds(wait));
            else if (wait < -MostSecondsLate) next -= wait;
            server.Frame();
            if (server.Manager.PlayerCount > 0) lastNeeded = next;
            next += GameServer.FrameSeconds;
        }
    }
}
