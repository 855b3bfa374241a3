/*
 * Runs the server's life with the sidecar along two paths that meet at the network server.
 * StartProcess connects, starts the watch and the health pings, and waits; Update meanwhile takes
 * queued records on the frame loop, and the first with a port makes the server listen. Only then
 * does StartProcess report ready, fetch the server's name and pass it to the delegator. Later
 * records bring state changes, which go to the delegator too.
 */
using Tidehold.Engine;
using Tidehold.Engine.Net;
using Tidehold.Game.Net;

namespace Tidehold.Server.Agones;

/// <summary>Ties the server to its Agones sidecar: takes the port from it, says when it is ready, and pings its health.</summary>
sealed class TDHAgonesSDKWrapper(SidecarClient sdk, GameServer server) : Component, IUpdated
{
    public const string GameServerStatusAllocated = "Allocated";

    const string Prefix = "[TDHAgonesSDKWrapper::Start]";
    /// <summary>
    /// With one pause after each refused try, a request that fails at once is given up after about
    /// 30 s. If each runs into the client's 5 s timeout, it takes about 180 s.
    /// </summary>
    const int Tries = 30;
    const float RetrySeconds = 1, HealthSeconds = 2;

    GameServerDelegator? delegator;
    bool isInitialized;
    string? lastState;

    public void SetDelegator(GameServerDelegator? newDelegator) => delegator = newDelegator;

    /// <summary>
    /// The background watch only fills queues; handling them here keeps game objects on the frame
    /// loop. The exit code is checked before each record, so a failure to listen leaves the rest
    /// untouched.
    /// </summary>
    public void Update()
    {
        while (sdk.Problems.TryDequeue(out var problem)) Peer.Log.Outside("The watch of the sidecar", problem);
        while (server.ExitCode == null && sdk.Records.TryDequeue(out var record)) OnRecord(record);
    }

    public IEnumerator<Wait> StartProcess()
    {
        var isConnected = false;
        // Connect also queues the current record, which is what lets Update open the port even if
        // the watch stays quiet.
        yield return Wait.For(Retry(sdk.Connect, answer => isConnected = answer));
        if (!isConnected)
        {
            server.Fail($"{Prefix} failed to connect to agones");
            yield break;
        }
        Peer.Log.Info($"{Prefix} connected to agones... done");
        Peer.Log.Info($"{Prefix} start watching gameServer status changes");
        sdk.WatchGameServer();
        Run(PingHealth());

        Peer.Log.Info($"{Prefix} will send [ready] to agones...");
        // Ready tells Agones that the server may be allocated, so it must not be sent before the
        // port is open. This wait depends on Update handling a record.
        yield return Wait.Until(() => Peer.Network.Server != null);
        var ready = sdk.Ready();
        yield return Wait.For(ready);
        if (!ready.Result)
        {
            server.Fail($"{Prefix} failed to mark this gamesever ready");
            yield break;
        }
        Peer.Log.Info($"{Prefix} sent [ready] to agones... done");

        Peer.Log.Info($"{Prefix} getting gameServer status... started");
        var meta = default(GameServerRecord.Meta);
        // The accept function stores the metadata as well as testing it, since the routine itself
        // returns nothing. An empty name passes here and is refused below.
        yield return Wait.For(Retry(sdk.GameServer, record => (meta = record?.ObjectMeta) != null));
        if (meta is not { Name.Length: > 0 })
        {
            server.Fail($"{Prefix} the sidecar does not tell this server's name");
            yield break;
        }
        Peer.Log.Info($"{Prefix} getting gameServer status... done");
        Peer.Log.Info($"{Prefix} got status - gsName: {meta.Name} gsUid: {meta.Uid}");
        delegator?.Ready(this, meta.Name, meta.Uid ?? "");
    }

    /// <summary>
    /// Exits the server whether or not a try was accepted, so a silent sidecar can delay the end
    /// but not prevent it.
    /// </summary>
    public IEnumerator<Wait> Shutdown()
    {
        Peer.Log.Info("[TDHAgonesSDKWrapper::Shutdown] is shutting down gameServer status... waiting");
        yield return Wait.For(Retry(sdk.Shutdown, static isAccepted => isAccepted));
        Peer.Log.Info("[TDHAgonesSDKWrapper::Shutdown] shutting down gameServer status... done");
        server.Exit();
    }

    protected override void OnStart()
    {
        SetDelegator(Object.Get<GSAllocatorManager>());
        Run(StartProcess());
    }

    /// <summary>
    /// Disposing also cancels the watch, which would otherwise keep reopening.
    /// </summary>
    protected override void OnDestroyed() => sdk.Dispose();

    void OnRecord(GameServerRecord record)
    {
        // Until the port is open, a record's state is not passed on. One that comes too early for
        // a port leaves isInitialized false, so the next is tried.
        if (!isInitialized && !Listen(record)) return;
        var state = record.Status?.State ?? "";
        // The watch and the direct queries can deliver the same state twice: Ready, Ready,
        // Allocated reaches the delegator as two calls.
        if (state == lastState) return;
        lastState = state;
        Peer.Log.Info($"{Prefix} gameServer {record.ObjectMeta?.Name} status changed to: {state}");
        delegator?.OnStateChanged(state);
    }

    /// <summary>Opens the port of the first record; later records change nothing.</summary>
    bool Listen(GameServerRecord record)
    {
        var port = record.Status?.Ports?.FirstOrDefault()?.Port;
        // Agones writes the port into the record only once the pod is scheduled.
        if (port == null && record.Status?.State is "PortAllocation" or "Creating" or "Starting") return false;

        // Set before the check, so an unusable port fails the server once and is not tried again.
        isInitialized = true;
        // A missing port fails this pattern as well, so null, 0 and 70000 are all refused.
        if (port is not (> 0 and <= ushort.MaxValue))
        {
            server.Fail($"{Prefix} the gameServer record has no usable port: {port?.ToString() ?? "none"}");
            return false;
        }
        TideholdNetworkManager.instance.SetNetworkPort($"{port}");
        return server.Listen();
    }

    /// <summary>Runs in the frame loop on purpose: when that hangs, the pings stop and Agones replaces the server.</summary>
    IEnumerator<Wait> PingHealth()
    {
        while (true)
        {
            // The ping runs during the pause, so the period is 2 s rather than 2 s plus the reply
            // time. A slower reply stretches it, and pings never overlap.
            var ping = sdk.Health();
            yield return Wait.Seconds(HealthSeconds);
            yield return Wait.For(ping);
            if (!ping.Result) Peer.Log.Outside("The sidecar", "a health ping failed");
        }
    }

    /// <summary>The sidecar may start after us, or be restarting.</summary>
    static IEnumerator<Wait> Retry<T>(Func<Task<T>> request, Func<T, bool> accept)
    {
        for (var i = 0; i < Tries; i++)
        {
            // Calls the function anew for each try, since a finished task would only repeat its
            // old answer. Reading Result afterwards doesn't block, because the wait is over.
            var asking = request();
            yield return Wait.For(asking);
            if (accept(asking.Result)) yield break;
            yield return Wait.Seconds(RetrySeconds);
        }
    }
}
