/*
 * Records how matches end, either with a full report from the game server or abnormally with a
 * failure code and reason. Both ways check the report first, then mark the match as ended and
 * close its tickets inside one database.Write call. Only a full report with a winning team goes on
 * to the players' records and leaderboard positions. EndLost is called regularly by the matchmaker
 * and sends matches that the heartbeats give up through the abnormal way.
 */
using System.Text.Json;
using Microsoft.Data.Sqlite;

namespace Tidehold.Services;

/// <summary>How matches end. A result is stored once, however often it is reported.</summary>
sealed class Matches(Database database, Heartbeats heartbeats, TimeProvider time)
{
    long Now => time.NowMilliseconds();

    /// <summary>The ids of those that have not ended.</summary>
    public List<string> Running() => database.Read(static db => db.Query<string>("SELECT id FROM matches WHERE endedAt IS NULL").AsList());

    public Task End(GameServer server, MatchEndReport report)
    {
        MatchRules.Check(report);
        return database.Write(db =>
        {
            // An unknown match yields no row and so the tuple's defaults: known and stored are
            // false, the texts null. The constant 1 is what makes known true for a row that
            // exists.
            var (known, gameMode, teams, stored) = db.QuerySingleOrDefault<(bool, string?, string?, bool)>(
                "SELECT 1, gameMode, teams, history IS NOT NULL FROM matches WHERE id = @matchID", new { report.matchID });
            // Leaving before the first write keeps a repeated report from adding a second round to
            // each player. The test is on history, not endedAt, so a match that ended abnormally
            // still takes a full report that arrives later.
            if (stored) return;
            if (!known) AddTicketless(db, report.matchID!, server);

            var history = new MatchPlayHistoryEntry
            {
                matchPlay = new MatchPlay
                {
                    matchID = report.matchID,
                    gameMode = gameMode ?? "",
                    teams = TeamsAsPlayed(teams ?? "[]", report),
                    userPreparations = report.preparations,
                    winnerTeam = report.winnerTeam,
                    StartedAt = report.matchStartedAt,
                    EndedAt = report.matchEndedAt,
                },
                userStats = report.userStats,
            };
            // This needs a row to update, which is why an unknown match is inserted first. Setting
            // history also marks the result as stored for the next report.
            db.Execute("UPDATE matches SET endedAt = @Now, history = @history WHERE id = @matchID",
                new { report.matchID, Now, history = JsonSerializer.Serialize(history, WireJson.Options) });
            CloseTickets(db, report.matchID!);
            // Without a winner it was aborted, and changes nobody's record.
            if (report.winnerTeam is not (TeamNames.Blue or TeamNames.Red)) return;
            foreach (var stat in MatchRules.Players(report)) AddToRecord(db, report, stat, GameModes.IsRanked(gameMode));
            // A second loop, so that each position is determined after all players of the match
            // have their new records.
            foreach (var stat in MatchRules.Players(report)) Leaderboards.KeepBestPosition(db, stat.userID!);
        });
    }

    /// <summary>A match without a result changes nobody's record.</summary>
    public Task EndAbnormally(AbnormalMatchEndReport report)
    {
        MatchRules.Check(report);
        return database.Write(db =>
        {
            // A match that has already ended keeps its time and result, and an unknown id changes
            // nothing.
            db.Execute("""
                UPDATE matches SET endedAt = @Now, failureCode = @failureCode, failureReason = @failureReason
                WHERE id = @matchID AND endedAt IS NULL
                """, new { report.matchID, report.failureCode, report.failureReason, Now });
            CloseTickets(db, report.matchID!);
        });
    }

    /// <summary>Ends the matches that their server never took up or no longer holds, so that their players can search again.</summary>
    public Task EndLost()
    {
        // A match may end between this read and the write that follows; the condition on endedAt
        // in EndAbnormally then leaves its result alone.
        var open = database.Read(db => db.Query<(string ID, string Server)>("SELECT id, server FROM matches WHERE endedAt IS NULL").AsList());
        return Task.WhenAll(open
            .Where(match => heartbeats.IsMatchLost(match.Server, match.ID))
            .Select(match => EndAbnormally(new AbnormalMatchEndReport(match.ID, MatchFailure.Lost.Code, MatchFailure.Lost.Reason))));
    }

    /// <summary>A match that the game server made itself, without the matchmaker.</summary>
    void AddTicketless(SqliteConnection db, string matchID, GameServer server) => db.Execute("""
        INSERT INTO matches (id, gameMode, server, connection, teams, players, createdAt)
        VALUES (@matchID, '', @Name, '', '[]', 0, @Now)
        """, new { matchID, server.Name, Now });

    /// <summary>The game server may have swapped the sides.</summary>
    static List<MatchTeam> TeamsAsPlayed(string json, MatchEndReport report)
    {
        var teams = JsonSerializer.Deserialize<List<MatchTeam>>(json, WireJson.Options)!;
        var winners = report.userStats!.Where(stat => stat.win).Select(stat => stat.userID!).ToHashSet();
        // Looks for a reported winner in the team that should have lost. With blue [a] and red [b]
        // stored, a report that blue won and b has a win finds b in red, so the names are swapped
        // and b's team becomes blue. A match without stored teams has an empty list and skips
        // this.
        if (teams is [var one, var other] && (one.teamName == report.winnerTeam ? other : one).userIDs!.Exists(winners.Contains))
            (one.teamName, other.teamName) = (other.teamName, one.teamName);
        return teams;
    }

    /// <summary>
    /// Tickets that were cancelled earlier keep their time.
    /// </summary>
    void CloseTickets(SqliteConnection db, string matchID) =>
        db.Execute("UPDATE tickets SET canceledAt = @Now WHERE matchID = @matchID AND canceledAt IS NULL", new { matchID, Now });

    /// <summary>An mmr of 0 means that the server didn't know the player's rank: it stays unchanged.</summary>
    static void AddToRecord(SqliteConnection db, MatchEndReport report, MatchPlayUserStat stat, bool ranked)
    {
        db.Execute("""
            INSERT INTO plays (userID, endedAt, matchID, heroID, ranked, win, winMVP, loseMVP, doubleKill, tripleKill, quadraKill, pentaKill, ace)
            VALUES (@userID, @endedAt, @matchID, @heroID, @ranked, @win, @winMVP, @loseMVP, @doubleKillCount, @tripleKillCount, @quadraKillCount, @pentaKillCount, @ace)
            """, new
        {
            stat.userID,
            endedAt = new DateTimeOffset(report.matchEndedAt).ToUnixTimeMilliseconds(),
            report.matchID,
            heroID = stat.heroID ?? "",
            ranked,
            stat.win,
            stat.winMVP,
            stat.loseMVP,
            stat.doubleKillCount,
            stat.tripleKillCount,
            stat.quadraKillCount,
            stat.pentaKillCount,
            stat.ace,
        });
        // With an mmr of 1500, a reported 0 becomes NULL and COALESCE falls back to 1500, while
        // MAX leaves the highest as it was. Unranked matches change these numbers too; only the
        // row in plays tells them apart.
        db.Execute("""
            UPDATE players SET rounds = rounds + 1, wins = wins + @win, mmr = COALESCE(NULLIF(@mmr, 0), mmr), highestMMR = MAX(highestMMR, @mmr)
            WHERE userID = @userID
            """, new { stat.userID, stat.win, stat.mmr });
    }
}
