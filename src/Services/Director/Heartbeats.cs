using System.Collections.Concurrent;

namespace Tidehold.Services;

/// <summary>What the game servers reported lately. It isn't stored: after a restart every server gets a full timeout to report again.</summary>
sealed class Heartbeats(TimeProvider time)
{
    /// <summary>A server or a match that was not reported for this long is lost.</summary>
    public static readonly TimeSpan Timeout = TimeSpan.FromMinutes(1);

    /// <summary>Players who wait are told sooner. Servers report every five seconds.</summary>
    static readonly TimeSpan longestSilence = TimeSpan.FromSeconds(20);

    readonly ConcurrentDictionary<string, (int Players, long At)> servers = new();
    readonly ConcurrentDictionary<(string Server, string MatchID), long> matches = new();
    readonly long startedAt = time.NowMilliseconds();

    public void Record(GameServer server, ServerUsageReport report)
    {
        Refusal.Unless(report.numberOfConnectingClient >= 0, "There can't be fewer than no players.");
        var now = time.NowMilliseconds();
        servers[server.Name] = (report.numberOfConnectingClient, now);
        foreach (var matchID in report.matchIDs ?? []) matches[(server.Name, matchID)] = now;
    }

    public int PlayersOn(string server) => servers.TryGetValue(server, out var last) && !IsStale(last.At) ? last.Players : 0;

    public bool IsSilent(string server) => IsStale(servers.GetValueOrDefault(server).At, longestSilence);

    public bool IsServerLost(string server, long allocatedAt) => IsStale(Math.Max(allocatedAt, servers.GetValueOrDefault(server).At));

    public bool IsMatchLost(string server, string matchID, long createdAt) =>
        IsStale(Math.Max(createdAt, matches.GetValueOrDefault((server, matchID))));

    public void ForgetStale()
    {
        foreach (var server in servers)
            if (IsStale(server.Value.At)) servers.TryRemove(server);
        foreach (var match in matches)
            if (IsStale(match.Value)) matches.TryRemove(match);
    }

    bool IsStale(long at) => IsStale(at, Timeout);

    bool IsStale(long at, TimeSpan timeout)
    {
        var now = time.NowMilliseconds();
        // What was stored before a restart may lie ahead, if the machine's clock was set back.
        return now - (at > now ? startedAt : Math.Max(at, startedAt)) > timeout.TotalMilliseconds;
    }
}
