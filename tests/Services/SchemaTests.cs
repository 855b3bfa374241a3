/*
 * Runs the schema scripts against an in-memory SQLite database, to check what migrating does to
 * rows written under older layouts. Each test first brings the database to an old or future state
 * by hand, by running some scripts directly or by setting user_version, and then calls
 * Schema.Migrate. The database lives only as long as the one open connection, so it is opened in
 * the constructor and shared until Dispose.
 */
using Dapper;
using Microsoft.Data.Sqlite;

namespace Tidehold.Services.Tests;

public sealed class SchemaTests : IDisposable
{
    readonly SqliteConnection db = new("Data Source=:memory:");

    public SchemaTests() => db.Open();

    public void Dispose() => db.Dispose();

    [Fact]
    public void A_database_from_before_versions_gets_the_new_columns_and_keeps_its_rows()
    {
        db.Execute(Schema.Scripts[0]);
        db.Execute("INSERT INTO ticketMembers (userID, ticketID) VALUES ('u', 't')");

        // The second call must find nothing left to do: a script that ran twice would fail or
        // disturb the row checked below.
        Schema.Migrate(db);
        Schema.Migrate(db);

        Assert.Equal(("u", 0), db.QuerySingle<(string, int)>("SELECT userID, entries FROM ticketMembers"));
    }

    [Fact]
    public void An_old_database_brings_its_ladder_and_its_running_matches_and_leaves_its_abandoned_searches()
    {
        foreach (var script in Schema.Scripts.Take(3)) db.Execute(script);
        // The rows come in pairs of kept and dropped: players a and b share 5, c has 7 and d has
        // 0, so the ladder becomes (5, 2) and (7, 1) without a place for 0. The cancelled ticket
        // goes together with its member row, and so does the proof with no tries left.
        db.Execute("""
            PRAGMA user_version = 3;
            INSERT INTO players (userID, name, mmr) VALUES ('a', 'a', 5), ('b', 'b', 5), ('c', 'c', 7), ('d', 'd', 0);
            INSERT INTO tickets (id, gameMode, createdAt, canceledAt, matchID) VALUES ('gone', '', 1, 2, NULL), ('plays', '', 1, NULL, 'm');
            INSERT INTO ticketMembers (userID, ticketID) VALUES ('a', 'gone'), ('a', 'plays');
            INSERT INTO proofs (id, userID, secret, expiresAt, triesLeft) VALUES ('spent', 'a', x'00', 9, 0), ('good', 'a', x'00', 9, 5);
            """);

        Schema.Migrate(db);

        Assert.Equal([(5, 2), (7, 1)], db.Query<(int, int)>("SELECT mmr, players FROM ladder"));
        Assert.Equal(["plays"], db.Query<string>("SELECT id FROM tickets"));
        Assert.Equal(["plays"], db.Query<string>("SELECT ticketID FROM ticketMembers"));
        Assert.Equal(["good"], db.Query<string>("SELECT id FROM proofs"));
    }

    [Fact]
    public void A_database_of_a_newer_backend_is_refused()
    {
        // One above the number of scripts is the lowest version that this code can't know.
        db.Execute($"PRAGMA user_version = {Schema.Scripts.Count + 1}");

        Assert.Contains("Update the backend", Assert.Throws<IOException>(() => Schema.Migrate(db)).Message);
    }
}
