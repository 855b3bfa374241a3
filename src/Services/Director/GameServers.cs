using Microsoft.Data.Sqlite;
using Tidehold.Engine.Net;

namespace Tidehold.Services;

/// <summary>All game servers, those of the settings and those of the fleet: their keys, and which one gets the next match.</summary>
sealed class GameServers(Settings settings, Database database, Heartbeats heartbeats, Fleet fleet, ThrottledLog<GameServers> log)
{
    const string NotAServer = "Only game servers may ask this.";

    /// <summary>No server reports. A fleet is asked for one when a match needs it.</summary>
    public bool AreSilent => settings.Fleet == null && settings.GameServers.Keys.All(heartbeats.IsSilent);

    /// <param name="name">Who the caller claims to be, or null if any game server will do.</param>
    public GameServer Authenticate(string key, string? name)
    {
        // Compares with every key, so that the time taken reveals nothing.
        var named = settings.GameServers.Where(server => Matches(server.Value.Key, key)).Select(server => server.Key).ToList();
        var isFleet = Matches(settings.Fleet?.Key, key);
        Refusal.Unless(named.Count > 0 || isFleet, NotAServer, StatusCodes.Status403Forbidden);
        if (name == null) return new GameServer(named.FirstOrDefault() ?? settings.Fleet!.Name);

        if (settings.GameServers.ContainsKey(name))
        {
            Refusal.Unless(named.Contains(name), NotAServer, StatusCodes.Status403Forbidden);
            return new GameServer(name);
        }
        if (isFleet && database.Read(db => Fleet.Contains(db, name))) return new GameServer(name);
        log.Warning($"A report came from the unknown game server '{Uri.EscapeDataString(name[..Math.Min(name.Length, 64)])}'");
        throw Refusal.Missing("There is no such game server.");
    }

    /// <summary>
    /// The fullest server that has room and answers, so that the others run empty and can shut down. Null if there is none;
    /// then the fleet is asked for another.
    /// </summary>
    public async Task<ServerEntry?> Choose(int players)
    {
        var promised = database.Read(db => db.Query<(string Server, int Players)>(
            "SELECT server, SUM(players) FROM matches WHERE endedAt IS NULL GROUP BY server").ToDictionary(row => row.Server, row => row.Players));
        int Load(ServerEntry server) => Math.Max(promised.GetValueOrDefault(server.Name), heartbeats.PlayersOn(server.Name));

        var withRoom = settings.GameServers.Select(server => new ServerEntry(server.Key, server.Value.Address, server.Value.Players))
            .Concat(fleet.Servers())
            .Where(server => Load(server) <= server.Seats - players)
            .OrderByDescending(Load)
            .ToList();
        foreach (var server in withRoom)
            if (await UdpProbe.IsAnswered(settings.GameServers.GetValueOrDefault(server.Name)?.InnerAddress ?? server.Address))
                return server;

        if (!withRoom.Exists(fleet.IsNew)) fleet.Grow();
        log.Warning("Players wait for a match, but no game server with room for them answers");
        return null;
    }

    /// <summary>Inside a database write: a fleet server may have retired since it was chosen.</summary>
    public static bool StillExists(SqliteConnection db, ServerEntry server) => server.AllocatedAt == null || Fleet.Contains(db, server.Name);

    static bool Matches(string? expected, string key) => !string.IsNullOrEmpty(expected) && Secret.Same(Secret.Hash(expected), key);
}
