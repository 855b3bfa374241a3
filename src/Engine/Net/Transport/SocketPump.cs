using LiteNetLib;

namespace Tidehold.Engine.Net;

/// <summary>
/// The thread that serves a socket, so that links stay alive through a long frame. It reads in batches: the library's own
/// threads wake for every datagram, which costs a server as much as all its matches.
/// </summary>
sealed class SocketPump : IDisposable
{
    /// <summary>What batching adds to a round trip at most, on each side.</summary>
    static readonly TimeSpan ReadInterval = TimeSpan.FromMilliseconds(5);

    /// <summary>How long an acknowledgement waits for a flush to ride on.</summary>
    static readonly TimeSpan SendInterval = TimeSpan.FromMilliseconds(15);

    readonly LiteNetManager manager;
    readonly Lock gate;
    readonly AutoResetEvent flushed = new(initialState: false);
    readonly Thread thread;
    TimeSpan lastSent = WallClock.Elapsed;
    Exception? failure;
    volatile bool isStopping;

    /// <param name="gate">Held while the manager works and raises its events.</param>
    public SocketPump(LiteNetManager manager, Lock gate)
    {
        (this.manager, this.gate) = (manager, gate);
        thread = new Thread(Run) { Name = nameof(SocketPump), IsBackground = true };
        thread.Start();
    }

    /// <summary>Reads what has come since the last batch, on the peer's thread.</summary>
    public void Read()
    {
        Serve(sendAfter: TimeSpan.MaxValue);
        if (Interlocked.Exchange(ref failure, null) is { } e) Peer.Current.Log.Failure("Serving the socket", e);
    }

    /// <summary>Sends what is queued, without waiting for it.</summary>
    public void Flush() => flushed.Set();

    /// <summary>Sends what is queued, and ends the thread.</summary>
    public void Dispose()
    {
        isStopping = true;
        Flush();
        thread.Join();
        flushed.Dispose();
        Serve(sendAfter: TimeSpan.Zero);
    }

    void Run()
    {
        while (!isStopping) Serve(sendAfter: flushed.WaitOne(ReadInterval) ? TimeSpan.Zero : SendInterval);
    }

    void Serve(TimeSpan sendAfter)
    {
        try
        {
            lock (gate)
            {
                manager.PollEvents();
                var unsent = WallClock.Elapsed - lastSent;
                if (unsent < sendAfter) return;
                lastSent += unsent;
                manager.ManualUpdate((float)unsent.TotalMilliseconds);
            }
        }
        catch (Exception e)
        {
            // The log belongs to the peer's thread.
            failure = e;
        }
    }
}
