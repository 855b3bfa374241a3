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

        Schema.Migrate(db);
        Schema.Migrate(db);

        Assert.Equal(("u", 0), db.QuerySingle<(string, int)>("SELECT userID, entries FROM ticketMembers"));
    }

    [Fact]
    public void A_database_of_a_newer_backend_is_refused()
    {
        db.Execute($"PRAGMA user_version = {Schema.Scripts.Count + 1}");

        Assert.Contains("Update the backend", Assert.Throws<IOException>(() => Schema.Migrate(db)).Message);
    }
}
