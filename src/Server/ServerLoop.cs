using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Tidehold.Server;

/// <summary>Runs a server in real time until it gets a signal, wants to exit or has been idle for too long, then stops it cleanly.</summary>
sealed class ServerLoop(GameServer server)
{
    /// <summary>Frames later than this are dropped: the machine was asleep.</summary>
    const double MostSecondsLate = 2;

    /// <summary>How long a stopping server tries to deliver its reports.</summary>
    const double SecondsToDeliver = 15;

    readonly Stopwatch time = Stopwatch.StartNew();
    volatile bool isSignalled;
    double now;

    public void Run(double? idleMinutes)
    {
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, OnSignal);
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, OnSignal);

        for (var lastBusy = now; !isSignalled && server.ExitCode == null && !(now - lastBusy > idleMinutes * 60); Frame())
            if (server.Manager.PlayerCount > 0) lastBusy = now;

        server.Stop();
        for (var deadline = now + SecondsToDeliver; server.PendingReports > 0 && now < deadline;) Frame();
        if (server.PendingReports > 0) server.Peer.Log.Error($"{server.PendingReports} match reports are lost: the backend did not take them.");
    }

    void OnSignal(PosixSignalContext signal) => signal.Cancel = isSignalled = true;

    void Frame()
    {
        var wait = now - time.Elapsed.TotalSeconds;
        if (wait > 0) Thread.Sleep(TimeSpan.FromSeconds(wait));
        else if (wait < -MostSecondsLate) now -= wait;
        now += GameServer.FrameSeconds;
        try
        {
            server.Frame();
        }
        catch (Exception e)
        {
            // The last guard: whatever slipped through must not end the other matches.
            server.Peer.Log.Failure("A frame", e);
        }
    }
}
