/*
 * Stands between one client and its two servers, so that a single switch cuts both connections.
 * Backend traffic enters a local TCP relay, where Accept starts one Relay task per connection to
 * copy bytes to and from the backend's port. Game traffic passes through the ITransport methods to
 * a plug in the MemoryNetwork. Connect only notes the call, so it goes out or fails in a later
 * Receive.
 */
using System.Net;
using System.Net.Sockets;
using Tidehold.Engine.Net;

namespace Tidehold.Menus.Tests.Sweep;

/// <summary>One machine's whole network, to the backend and to the game server. Pulled out, nothing comes or goes.</summary>
sealed class Cable : ITransport, IDisposable
{
    /// <summary>How long a client tries to reach a server.</summary>
    const double SecondsToGiveUp = 10;

    readonly MemoryNetwork air;
    readonly ITransport plug;
    readonly TcpListener relay = new(IPAddress.Loopback, 0);
    readonly IPEndPoint backend;
    /// <summary>
    /// Relay tasks and Pull both touch this set, so each use holds its lock.
    /// </summary>
    readonly HashSet<TcpClient> open = [];
    (string Address, ushort Port, uint Version, double GivesUpAt)? dialling;
    volatile bool isPulled;
    /// <summary>
    /// Before the first outage this makes SecondsSinceOutage infinite, so no outage counts as
    /// recent.
    /// </summary>
    double pluggedInAt = double.NegativeInfinity;

    public Cable(MemoryNetwork air, string backendUrl)
    {
        (this.air, plug) = (air, air.Plug());
        backend = new IPEndPoint(IPAddress.Loopback, new Uri(backendUrl).Port);
        relay.Start();
        _ = Accept();
    }

    /// <summary>The backend's address for this machine.</summary>
    public string BackendUrl => $"http://{relay.LocalEndpoint}";

    public double SecondsSinceOutage => isPulled ? 0 : air.Now - pluggedInAt;

    public void Pull()
    {
        // Set before the loop: a connection added too late to be closed there then finds the flag
        // in Relay and ends itself.
        isPulled = true;
        air.Cut(plug);
        lock (open)
            foreach (var connection in open) connection.Close();
    }

    public void PlugIn() => (isPulled, pluggedInAt) = (false, air.Now);

    public bool Listen(ushort port, uint version) => plug.Listen(port, version);

    public void Connect(string address, ushort port, uint version) => dialling = (address, port, version, air.Now + SecondsToGiveUp);

    public void Receive(ILinkListener listener)
    {
        // Pulled out, a call made at 100 waits until 110 and then fails with NoAnswer; plugged in
        // at 104, it goes out at the next Receive.
        if (dialling is { } call && (!isPulled || air.Now >= call.GivesUpAt))
        {
            // Cleared first, so a listener that dials again from within Closed keeps its new call.
            dialling = null;
            if (isPulled) listener.Closed(null, Network.NoAnswer);
            else plug.Connect(call.Address, call.Port, call.Version);
        }
        plug.Receive(listener);
    }

    public void Flush() => plug.Flush();

    public void Stop()
    {
        dialling = null;
        plug.Stop();
    }

    public void Dispose()
    {
        // Ends Accept before Pull closes the connections that are still open.
        relay.Dispose();
        Pull();
    }

    async Task Accept()
    {
        try
        {
            while (true) _ = Relay(await relay.AcceptTcpClientAsync());
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException)
        {
            // The listener was closed.
        }
    }

    async Task Relay(TcpClient near)
    {
        using var far = new TcpClient();
        try
        {
            lock (open)
            {
                open.Add(near);
                open.Add(far);
            }
            if (isPulled) return;
            near.NoDelay = far.NoDelay = true;
            await far.ConnectAsync(backend);
            // When either direction ends, both sockets are closed, which ends the other copy too.
            await Task.WhenAny(near.GetStream().CopyToAsync(far.GetStream()), far.GetStream().CopyToAsync(near.GetStream()));
        }
        catch (Exception e) when (e is IOException or SocketException or ObjectDisposedException or InvalidOperationException)
        {
            // Pulled meanwhile.
        }
        finally
        {
            lock (open)
            {
                open.Remove(near);
                open.Remove(far);
            }
            near.Dispose();
        }
    }
}
