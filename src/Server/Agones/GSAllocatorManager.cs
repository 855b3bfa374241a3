/*
 * Carries a fleet server from start to retirement in one routine, Start, which waits for Ready,
 * then for the allocated state, then reports usage at intervals until the backend lets the server
 * go. The sidecar wrapper supplies both signals through the delegator methods, which only store
 * values that Start polls. Update runs beside it and keeps the client count and the time of last
 * activity current. Once retirement is granted, Start hands over to the wrapper's Shutdown, which
 * ends the server.
 */
using System.Net;
using Tidehold.API;
using Tidehold.Engine;
using Tidehold.Game.Net;

namespace Tidehold.Server.Agones;

/// <summary>A fleet server's side of the director: once allocated it reports its usage, and it retires when it has stayed empty.</summary>
sealed class GSAllocatorManager(AllocatorConfig config, GameServer server, RemoteRoomBackend backend) : Component, IUpdated, GameServerDelegator
{
    public const string Prefix = "[GSAllocatorManager::Start]";

    const int AgonesReadyTimeoutInSeconds = 300;

    /// <summary>A backend that hasn't heard us for this long has forgotten us, and any match that it sent here has timed out.</summary>
    const double SecondsUntilForgotten = 180;

    TDHAgonesSDKWrapper? agonesSDKWrapper;
    string gameServerState = "";
    int numberOfConnectingClients;
    bool hasClientConnectedOnce;
    /// <summary>
    /// Both are times on Peer.Clock and start at allocation, so the wait before it counts neither
    /// as idleness nor as silence.
    /// </summary>
    double lastBusyAt, lastReportedAt;

    public string GameServerName { get; private set; } = "";
    public string GameServerID { get; private set; } = "";
    public bool IsReady { get; private set; }

    Service apiService => backend.Service;

    public static GSAllocatorManager? GetInstance() => Peer.Current.Find<GSAllocatorManager>();

    /// <summary>
    /// Static, so callers need no reference: it finds the manager of the current peer, and without
    /// one it logs a warning and drops the number.
    /// </summary>
    public static void ReportNumberOfCOnnectingClients(int n)
    {
        const string Tag = "[GSAllocatorManager::ReportNumberOfConnectingClients]";
        if (GetInstance() is not { } allocator)
        {
            Peer.Current.Log.Warning($"{Tag} skip reporting number of connecting clients... GSAllocatorManager is not ready");
            return;
        }
        allocator.numberOfConnectingClients = n;
        Peer.Current.Log.Info($"{Tag} numberOfConnectingClients: {n}");
    }

    /// <summary>
    /// The backend object gets the name as well, so this must run before anything there relies on
    /// it.
    /// </summary>
    public void SetGameServerInfo(string gsName, string gsUid) => (GameServerName, GameServerID, backend.GameServerName) = (gsName, gsUid, gsName);

    /// <summary>
    /// The wrapper is stored together with IsReady, so once Start passes its first wait,
    /// agonesSDKWrapper is set and can be used for the shutdown.
    /// </summary>
    public void Ready(TDHAgonesSDKWrapper wrapper, string gsName, string gsUid)
    {
        SetGameServerInfo(gsName, gsUid);
        Peer.Log.Info($"[GSAllocatorManager::Ready] flags Ready with gsName: {GameServerName} gsUid: {GameServerID}");
        (agonesSDKWrapper, IsReady) = (wrapper, true);
    }

    /// <summary>
    /// The state is kept rather than signalled, so an allocation that arrives before Start waits
    /// for it is still seen.
    /// </summary>
    public void OnStateChanged(string newState)
    {
        gameServerState = newState;
        Peer.Log.Info($"[GSAllocatorManager::OnStateChanged] set gameServerState => {newState}");
    }

    public void Update()
    {
        var manager = server.Manager;
        if (manager.PlayerCount != numberOfConnectingClients) ReportNumberOfCOnnectingClients(manager.PlayerCount);
        // Players, matches announced but not yet here, and reports still to be delivered all count
        // as activity. With no players but one pending report the sum is 1, and the idle time
        // starts again.
        if (manager.PlayerCount + manager.inComingMatchID.Count + backend.PendingReports > 0) lastBusyAt = Peer.Clock.Now;
    }

    protected override void OnCreated() => Peer.Install(this);

    protected override void OnStart() => Run(Start());

    IEnumerator<Wait> Start()
    {
        Peer.Log.Info($"{Prefix} started process with gameServerDirectorURL: {config.DirectorUrl}");
        Peer.Log.Info($"{Prefix} report gameSever usage interval: {config.ReportIntervalSeconds}");
        Peer.Log.Info($"{Prefix} wait until AgonesSDK ready... (or timeout: {AgonesReadyTimeoutInSeconds} sec)");
        var (beginWaitingAgonesReadyAt, deadline) = (WallClock.Now, Peer.Clock.Now + AgonesReadyTimeoutInSeconds);
        // Ends on either outcome, so IsReady has to be checked again afterwards to tell success
        // from timeout.
        yield return Wait.Until(() => IsReady || Peer.Clock.Now > deadline);
        if (!IsReady)
        {
            server.Fail($"{Prefix} it's timeout while waiting for agones since: {beginWaitingAgonesReadyAt} timeout: {AgonesReadyTimeoutInSeconds} sec");
            yield break;
        }

        Peer.Log.Info($"{Prefix} gameServer is ready, wait until this server aws allocated by director");
        yield return Wait.Until(() => gameServerState.Equals(TDHAgonesSDKWrapper.GameServerStatusAllocated, StringComparison.OrdinalIgnoreCase));
        Peer.Log.Info($"{Prefix} gameServer is allocated... start process for reporting number of connecting clients");
        lastBusyAt = lastReportedAt = Peer.Clock.Now;

        // Each round reports, pauses, then checks for idleness, so retirement is asked for only at
        // the end of a round. With an interval of 25 s and a threshold of 60 s, a server empty
        // from the start asks after about 75 s, not 60. A refusal just leads to another round,
        // with a fresh report first.
        for (var mayShutDown = false; !mayShutDown;)
        {
            yield return Wait.For(ReportUsage());
            yield return Wait.Seconds(config.ReportIntervalSeconds);
            if (Peer.Clock.Now - lastBusyAt >= config.IdleSeconds)
                yield return Wait.For(apiService.RetireServer(GameServerName, reply => mayShutDown = IsRetired(reply)));
        }
        yield return Wait.For(agonesSDKWrapper!.Shutdown());
    }

    IEnumerator<Wait> ReportUsage()
    {
        // Taken once, because Update may change the field during the request; the log and the flag
        // below then speak of the number that was sent.
        var count = numberOfConnectingClients;
        var reply = new BaseWSResponse();
        Peer.Log.Info($"{Prefix} will report usage to allocator - numberOfConnectingClients: {count}...");
        // The spread makes a new list of the match ids, so later changes to the manager's
        // collection don't reach this request.
        yield return Wait.For(apiService.ReportServerUsage(GameServerName, count, answer => reply = answer, [.. server.Manager.inComingMatchID]));
        if (!reply.success)
        {
            Peer.Log.Error($"{Prefix} failed to report gameServer usage error: {reply.errorMsg} code: {reply.statusCode}");
            yield break;
        }
        // Only a successful report moves this time. Failed ones let the gap grow, and past 180 s
        // IsRetired lets the server go even without the backend's consent.
        lastReportedAt = Peer.Clock.Now;
        Peer.Log.Info($"{Prefix} report gameServer usage numberOfConnectingClient: {count}");
        Peer.Log.Info($"{Prefix} reported usage to allocator... success");
        // The flag limits the message below to the first successful report with a client in it.
        if (count == 0 || hasClientConnectedOnce) yield break;
        hasClientConnectedOnce = true;
        Peer.Log.Info($"{Prefix} set flag hasClientConnectedOnce => true");
    }

    /// <summary>Only the backend knows whether a match is on its way here, so it must agree, or not know us any more.</summary>
    bool IsRetired(BaseWSResponse reply) =>
        reply.success || reply.Is(HttpStatusCode.NotFound) || Peer.Clock.Now - lastReportedAt > SecondsUntilForgotten;
}
