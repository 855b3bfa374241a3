using System.Collections.Concurrent;

namespace Tidehold.Services;

/// <summary>
/// What the game servers reported lately. It isn't stored, and only seconds count in which this backend ran: after a restart,
/// or when its machine slept, every server gets a full timeout to report again.
/// </summary>
sealed class Heartbeats : IDisposable
{
    /// <summary>A server or a match that was not reported for so many seconds is lost.</summary>
    const int Timeout = 60;

    /// <summary>Players who wait are told sooner. Servers report every five seconds.</summary>
    const int LongestSilence = 20;

    readonly ConcurrentDictionary<string, (int Players, int At)> servers = new();
    readonly ConcurrentDictionary<(string Server, string MatchID), int> matches = new();
    readonly ITimer clock;
    int now;

    public Heartbeats(TimeProvider time) =>
        clock = time.CreateTimer(_ => Interlocked.Increment(ref now), null, TimeSpan.FromSeconds(1), TimeSpan.FromSeconds(1));

    public void Record(GameServer server, ServerUsageReport report)
    {
        Refusal.Unless(report.numberOfConnectingClient >= 0, "There can't be fewer than no players.");
        servers[server.Name] = (report.numberOfConnectingClient, now);
        foreach (var matchID in report.matchIDs ?? []) matches[(server.Name, matchID)] = now;
    }

    public int PlayersOn(string server) => servers.TryGetValue(server, out var last) && !IsStale(last.At) ? last.Players : 0;

    public bool IsSilent(string server) => now - servers.GetValueOrDefault(server).At > LongestSilence;

    /// <summary>One that never reported has its time from the first question on.</summary>
    public bool IsServerLost(string server) => IsStale(servers.GetOrAdd(server, _ => (0, now)).At);

    /// <inheritdoc cref="IsServerLost"/>
    public bool IsMatchLost(string server, string matchID) => IsStale(matches.GetOrAdd((server, matchID), _ => now));

    /// <summary>Well after they are lost, so that nobody who was forgotten counts as new.</summary>
    public void ForgetStale()
    {
        foreach (var server in servers)
            if (now - server.Value.At > 2 * Timeout) servers.TryRemove(server);
        foreach (var match in matches)
            if (now - match.Value > 2 * Timeout) matches.TryRemove(match);
    }

    public void Dispose() => clock.Dispose();

    bool IsStale(int at) => now - at > Timeout;
}
