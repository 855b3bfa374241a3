using Tidehold.API;
using Tidehold.Engine;
using Tidehold.Game.Net;

namespace Tidehold.Server;

/// <summary>
/// The heartbeat of a server that the backend's settings name: its players and open matches, at an interval and whenever
/// the count changes. One report is under way at a time.
/// </summary>
sealed class UsageReporter(TideholdNetworkManager manager, RemoteRoomBackend backend) : Component
{
    const float IntervalSeconds = 5;

    protected override void OnCreated() => Run(ReportServerUsage());

    IEnumerator<Wait> ReportServerUsage()
    {
        while (true)
        {
            yield return Wait.Until(() => manager.isServer);
            var (count, due) = (manager.PlayerCount, Peer.Clock.Now + IntervalSeconds);
            yield return Wait.For(backend.Service.ReportServerUsage(backend.GameServerName, count, LogFailure, [.. manager.inComingMatchID]));
            yield return Wait.Until(() => manager.PlayerCount != count || Peer.Clock.Now >= due);
        }
    }

    void LogFailure(BaseWSResponse reply)
    {
        if (!reply.success) Peer.Log.Outside("A usage report failed", $"{reply.errorMsg} ({reply.statusCode})");
    }
}
