using System.Text.Json;
using Microsoft.Data.Sqlite;

namespace Tidehold.Services;

/// <summary>Looks through the waiting parties once a second and sends those who fit together to a game server.</summary>
sealed class Matchmaker(
    Database database, Tickets tickets, Parties parties, Presence presence, NoShows noShows, GameServers servers, Matches matches, Fleet fleet,
    Heartbeats heartbeats, Settings settings, TimeProvider time, ILogger<Matchmaker> log, ThrottledLog<Matchmaker> warnings) : BackgroundService
{
    static readonly TimeSpan Interval = TimeSpan.FromSeconds(1);

    /// <summary>Clients are at their server a few seconds after their match was found.</summary>
    static readonly TimeSpan lateAfter = TimeSpan.FromSeconds(20);

    protected override async Task ExecuteAsync(CancellationToken stopping)
    {
        using var timer = new PeriodicTimer(Interval, time);
        while (!stopping.IsCancellationRequested && await timer.WaitForNextTickAsync(stopping))
        {
            try
            {
                await RemoveOfflinePlayers();
                await matches.EndLost();
                await fleet.ForgetDead();
                heartbeats.ForgetStale();
                await FindMatches();
            }
            catch (DamagedDatabase damage)
            {
                warnings.Warning(damage.Message);
            }
            catch (Exception e) when (!stopping.IsCancellationRequested)
            {
                log.LogError(e, "A round of matchmaking failed");
            }
        }
    }

    /// <summary>The modes in which somebody waits.</summary>
    public List<MMQueue> Queues() => [.. database.Read(Waiting).GroupBy(ticket => ticket.GameMode).Select(mode =>
        new MMQueue(mode.Key, mode.Sum(ticket => ticket.Members.Length), 2 * GameModes.PlayersOfASide(mode.Key), mode.First().Waited.TotalSeconds))];

    /// <summary>Whoever has waited longest comes first, except for those whose neighbours leave seats empty.</summary>
    public async Task FindMatches()
    {
        noShows.Update(database.Read(Late));
        var waiting = database.Read(Waiting).OrderBy(noShows.ComesLast).ToList();
        var noRoomFor = int.MaxValue;
        while (waiting.Count > 0)
        {
            var first = waiting[0];
            waiting.RemoveAt(0);
            var playersOfASide = GameModes.PlayersOfASide(first.GameMode);
            var players = playersOfASide * 2;
            if (players >= noRoomFor) continue;
            if (Sides.Find(first, waiting.Where(ticket => ticket.GameMode == first.GameMode), playersOfASide) is not { } sides) continue;
            if (await servers.Choose(players) is not { } server)
            {
                noRoomFor = players;
                // A smaller match may still fit, but not one of idle guests: they would take each seat that is freed for this one.
                waiting.RemoveAll(noShows.ComesLast);
                continue;
            }
            await database.Write(db => Open(db, first.GameMode, sides, server));
            WaitingTicket[] matched = [.. sides.Blue, .. sides.Red];
            waiting.RemoveAll(matched.Contains);
            noShows.Expect(matched);
        }
    }

    /// <summary>Takes offline players out of parties and searches, where they would keep the others waiting.</summary>
    public async Task RemoveOfflinePlayers()
    {
        var (members, searching) = database.Read(db => (
            db.Query<string>("""
                SELECT userID FROM partyMembers p
                WHERE NOT EXISTS (SELECT 1 FROM tickets WHERE partyID = p.partyID AND canceledAt IS NULL AND matchID IS NOT NULL)
                """).AsList(),
            db.Query<(string UserID, string TicketID)>("""
                SELECT m.userID, t.id FROM tickets t JOIN ticketMembers m ON m.ticketID = t.id
                WHERE t.canceledAt IS NULL AND t.matchID IS NULL
                """).AsList()));
        // All at once: one after the other, a crowd that leaves would hold up every search.
        await Task.WhenAll(members.Where(IsOffline).Select(parties.LeaveAny));
        await Task.WhenAll(searching.Where(player => IsOffline(player.UserID)).Select(player => database.Write(db => tickets.Cancel(db, player.TicketID))));

        bool IsOffline(string userID) => !presence.IsOnline(userID);
    }

    /// <summary>
    /// Longest waiting first. A party with a member whose network is away keeps its place, but others would wait for him in vain.
    /// </summary>
    List<WaitingTicket> Waiting(SqliteConnection db)
    {
        var now = time.NowMilliseconds();
        return [.. db.Query<(string ID, string GameMode, long CreatedAt, string Members, double MMR)>("""
            SELECT t.id, t.gameMode, t.createdAt, group_concat(m.userID), avg(p.mmr)
            FROM tickets t INDEXED BY waitingTickets JOIN ticketMembers m ON m.ticketID = t.id JOIN players p ON p.userID = m.userID
            WHERE t.canceledAt IS NULL AND t.matchID IS NULL
            GROUP BY t.id ORDER BY t.createdAt
            """).Select(row => new WaitingTicket
            {
                ID = row.ID,
                GameMode = row.GameMode,
                Members = row.Members.Split(','),
                MMR = row.MMR,
                Waited = TimeSpan.FromMilliseconds(Math.Max(0, now - row.CreatedAt)),
                MeetsAnybody = settings.StandIns,
            }).Where(ticket => ticket.Members.All(presence.IsAttentive))];
    }

    /// <summary>The players who should have come to their match by now.</summary>
    List<string> Late(SqliteConnection db) => db.Query<string>("""
        SELECT userID FROM ticketMembers WHERE entries = 0
            AND ticketID IN (SELECT id FROM tickets WHERE matchID IN (SELECT id FROM matches WHERE endedAt IS NULL AND createdAt < @latest))
        """, new { latest = time.NowMilliseconds() - (long)lateAfter.TotalMilliseconds }).AsList();

    /// <summary>Does nothing if a ticket was cancelled or the server retired meanwhile; the next round tries again.</summary>
    void Open(SqliteConnection db, string gameMode, Sides sides, ServerEntry server)
    {
        var all = sides.Blue.Concat(sides.Red).ToList();
        var stillWaiting = db.ExecuteScalar<int>(
            "SELECT count(*) FROM tickets WHERE id IN @ids AND canceledAt IS NULL AND matchID IS NULL", new { ids = all.Select(ticket => ticket.ID) });
        if (stillWaiting < all.Count || !GameServers.StillExists(db, server)) return;

        var matchID = Secret.ID();
        var teams = new[] { Team(TeamNames.Blue, sides.Blue), Team(TeamNames.Red, sides.Red) };
        db.Execute("""
            INSERT INTO matches (id, gameMode, server, connection, teams, players, createdAt)
            VALUES (@matchID, @gameMode, @Name, @Address, @teams, @players, @now)
            """, new
        {
            matchID,
            gameMode,
            server.Name,
            server.Address,
            teams = JsonSerializer.Serialize(teams, WireJson.Options),
            players = all.Sum(ticket => ticket.Members.Length),
            now = time.NowMilliseconds(),
        });
        foreach (var team in teams)
            db.Execute("UPDATE tickets SET matchID = @matchID, teamName = @teamName WHERE id IN @ticketIDs",
                new { matchID, team.teamName, team.ticketIDs });
    }

    static MatchTeam Team(string name, IReadOnlyList<WaitingTicket> side) => new()
    {
        teamName = name,
        ticketIDs = [.. side.Select(ticket => ticket.ID)],
        userIDs = [.. side.SelectMany(ticket => ticket.Members)],
    };
}
