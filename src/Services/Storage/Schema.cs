using Microsoft.Data.Sqlite;

namespace Tidehold.Services;

/// <summary>
/// Brings a database up to date. Its version is the number of scripts in Migrations that it has run, so a script that has
/// shipped never changes: add the next one.
/// </summary>
static class Schema
{
    const string Folder = "Migrations/";

    public static IReadOnlyList<string> Scripts { get; } = [.. typeof(Schema).Assembly.GetManifestResourceNames()
        .Where(name => name.StartsWith(Folder, StringComparison.Ordinal)).Order(StringComparer.Ordinal).Select(Read)];

    public static void Migrate(SqliteConnection db)
    {
        var version = db.ExecuteScalar<int>("PRAGMA user_version");
        if (version > Scripts.Count)
            throw new IOException($"{db.DataSource} has schema version {version}, but this backend only knows {Scripts.Count}. Update the backend.");
        for (; version < Scripts.Count; version++)
        {
            using var transaction = db.BeginTransaction();
            db.Execute($"{Scripts[version]}\nPRAGMA user_version = {version + 1};", transaction: transaction);
            transaction.Commit();
        }
    }

    static string Read(string resource)
    {
        using var text = new StreamReader(typeof(Schema).Assembly.GetManifestResourceStream(resource)!);
        return text.ReadToEnd();
    }
}
