using System.Collections.Concurrent;

namespace Tidehold.Services;

/// <summary>The game servers of the settings, how full they are, and which of them answer.</summary>
sealed class GameServers(Settings settings, Database database)
{
    readonly ConcurrentDictionary<string, int> reported = new();

    /// <summary>Compares with every key, so that the time taken tells nothing.</summary>
    public GameServer? Find(string key)
    {
        GameServer? found = null;
        foreach (var (name, server) in settings.GameServers)
            if (Secret.Same(Secret.Hash(server.Key), key) & server.Key.Length > 0)
                found = new GameServer(name);
        return found;
    }

    public void Report(string name, int players)
    {
        if (!settings.GameServers.TryGetValue(name, out var server)) throw Refusal.Missing("There is no such game server.");
        Refusal.Unless(players >= 0, "There can't be fewer than no players.");
        reported[name] = Math.Min(players, server.Players);
    }

    /// <summary>The fullest server that has room and answers: so the others run empty and can be switched off.</summary>
    public async Task<(string Name, string Address)?> Choose(int players)
    {
        var promised = database.Read(db => db.Query<(string Server, int Players)>(
            "SELECT server, SUM(players) FROM matches WHERE endedAt IS NULL GROUP BY server").ToDictionary(row => row.Server, row => row.Players));
        var withRoom = settings.GameServers
            .Select(server => (server.Key, server.Value.Address,
                Load: Math.Max(promised.GetValueOrDefault(server.Key), reported.GetValueOrDefault(server.Key)), server.Value.Players))
            .Where(server => server.Load + players <= server.Players)
            .OrderByDescending(server => server.Load);
        foreach (var server in withRoom)
            if (await Knock.IsAnswered(server.Address))
                return (server.Key, server.Address);
        return null;
    }
}
