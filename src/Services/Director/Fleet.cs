using Microsoft.Data.Sqlite;

namespace Tidehold.Services;

/// <summary>The game servers that were allocated from the fleet, from their allocation until they retire or die.</summary>
sealed class Fleet(Settings settings, Database database, Heartbeats heartbeats, TimeProvider time, ThrottledLog<Fleet> log)
{
    static readonly TimeSpan RetryPause = TimeSpan.FromSeconds(2), WarmUp = TimeSpan.FromSeconds(15);

    readonly Lock gate = new();
    Task allocation = Task.CompletedTask;

    public List<ServerEntry> Servers() => settings.Fleet is not { } fleet ? [] : database.Read(db => db
        .Query<(string Name, string Address, long AllocatedAt)>("SELECT name, address, allocatedAt FROM fleetServers ORDER BY allocatedAt")
        .Select(row => new ServerEntry(row.Name, row.Address, fleet.Players, row.AllocatedAt)).ToList());

    public static bool Contains(SqliteConnection db, string name) =>
        db.ExecuteScalar<bool>("SELECT EXISTS (SELECT 1 FROM fleetServers WHERE name = @name)", new { name });

    /// <summary>A new server that doesn't answer is waited for; otherwise a blocked port would use up the whole fleet in seconds.</summary>
    public bool IsNew(ServerEntry server) => time.NowMilliseconds() - server.AllocatedAt < WarmUp.TotalMilliseconds;

    /// <summary>Starts to allocate one more server, unless that is under way. Returns at once.</summary>
    public void Grow()
    {
        if (settings.Fleet is not { } fleet) return;
        lock (gate)
            if (allocation.IsCompleted) allocation = Task.Run(() => Allocate(fleet));
    }

    /// <summary>An empty server asks whether it may shut down. If so, it gets no more matches.</summary>
    public Task Retire(GameServer server) => database.Write(db =>
    {
        var isNeeded = db.ExecuteScalar<bool>("SELECT EXISTS (SELECT 1 FROM matches WHERE server = @Name AND endedAt IS NULL)", server);
        Refusal.Unless(!isNeeded, "A match is on its way to this server.", StatusCodes.Status409Conflict);
        Remove(db, server.Name);
    });

    public async Task ForgetDead()
    {
        foreach (var server in Servers().Where(server => heartbeats.IsServerLost(server.Name)))
        {
            log.Warning($"The fleet server {server.Name} has stopped reporting and is forgotten");
            await database.Write(db => Remove(db, server.Name));
        }
    }

    async Task Allocate(FleetSettings fleet)
    {
        try
        {
            var (name, address) = await AgonesAllocation.Request(fleet);
            await database.Write(db => db.Execute("INSERT OR REPLACE INTO fleetServers (name, address, allocatedAt) VALUES (@name, @address, @now)",
                new { name, address, now = time.NowMilliseconds() }));
        }
        catch (Exception e)
        {
            log.Warning($"No game server was allocated from the fleet {fleet.Name}: {e.GetBaseException().Message}");
            await Task.Delay(RetryPause, time);
        }
    }

    static void Remove(SqliteConnection db, string name) => db.Execute("DELETE FROM fleetServers WHERE name = @name", new { name });
}
