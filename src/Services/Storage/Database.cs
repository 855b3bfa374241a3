using System.Collections.Concurrent;
using Microsoft.Data.Sqlite;

namespace Tidehold.Services;

/// <summary>
/// The backend's storage, one SQLite file. Reads run concurrently. Changes queue for a single writer, which puts all that
/// wait into one transaction: so one flush to the disk serves many players, and a change is answered only once it is durable.
/// </summary>
public sealed class Database : IDisposable
{
    public const int LargestBatch = 512;

    readonly string file, readSource;
    readonly SqliteConnection writer;
    readonly BlockingCollection<PendingWrite> queue = [];
    readonly Thread thread;
    readonly int batchSize;

    public Database(string file, int batchSize = LargestBatch)
    {
        (this.file, this.batchSize) = (file, batchSize);
        var source = new SqliteConnectionStringBuilder { DataSource = file };
        writer = new SqliteConnection(source.ConnectionString);
        try
        {
            Use(writer, static db =>
            {
                db.Open();
                db.Execute("PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL;");
                Schema.Migrate(db);
                return true;
            });
        }
        catch (Exception e)
        {
            // Windows lets nobody move an open file.
            SqliteConnection.ClearPool(writer);
            writer.Dispose();
            // The disk is full, or another program has locked it.
            if (e is SqliteException) throw new IOException($"The database {file} can't be opened: {e.Message}", e);
            throw;
        }

        source.Mode = SqliteOpenMode.ReadOnly;
        readSource = source.ConnectionString;
        thread = new Thread(WriteAll) { Name = "Database writer" };
        thread.Start();
    }

    public T Read<T>(Func<SqliteConnection, T> read)
    {
        using var connection = new SqliteConnection(readSource);
        return Use(connection, db =>
        {
            db.Open();
            return read(db);
        });
    }

    /// <summary>
    /// Changes run one at a time. The task completes at the commit; a change that throws is rolled back.
    /// What must follow in the order of the changes goes into <paramref name="then"/>; it must not block.
    /// </summary>
    public Task<T> Write<T>(Func<SqliteConnection, T> change, Action<T>? then = null)
    {
        var waiting = new PendingWrite<T>(db => Use(db, change), then);
        queue.Add(waiting);
        return waiting.Done;
    }

    public Task Write(Action<SqliteConnection> change) => Write(connection =>
    {
        change(connection);
        return true;
    });

    public void Dispose()
    {
        queue.CompleteAdding();
        thread.Join();
        // The last connection to close moves the log into the file, and readers can't.
        SqliteConnection.ClearAllPools();
        writer.Dispose();
    }

    /// <summary>A damaged file is reported as such, with what to do.</summary>
    T Use<T>(SqliteConnection connection, Func<SqliteConnection, T> work)
    {
        try
        {
            return work(connection);
        }
        catch (SqliteException e) when (DamagedDatabase.IsReason(e))
        {
            throw new DamagedDatabase(file, e);
        }
    }

    void WriteAll()
    {
        var batch = new List<PendingWrite>();
        using var begin = Command("BEGIN IMMEDIATE");
        using var savepoint = Command("SAVEPOINT one");
        using var release = Command("RELEASE one");
        using var rollBackOne = Command("ROLLBACK TO one; RELEASE one");
        using var commit = Command("COMMIT");
        using var rollBackAll = Command("ROLLBACK");

        foreach (var first in queue.GetConsumingEnumerable())
        {
            batch.Add(first);
            while (batch.Count < batchSize && queue.TryTake(out var next)) batch.Add(next);
            try
            {
                begin.ExecuteNonQuery();
                foreach (var write in batch)
                {
                    savepoint.ExecuteNonQuery();
                    (write.Run(writer) ? release : rollBackOne).ExecuteNonQuery();
                }
                commit.ExecuteNonQuery();
            }
            catch (SqliteException e)
            {
                // A full or broken disk: nothing of the batch was kept, so all its changes fail.
                if (SQLitePCL.raw.sqlite3_get_autocommit(writer.Handle) == 0) rollBackAll.ExecuteNonQuery();
                Exception why = DamagedDatabase.IsReason(e) ? new DamagedDatabase(file, e) : e;
                foreach (var write in batch) write.Fail(why);
            }
            foreach (var write in batch) write.Finish();
            batch.Clear();
        }
    }

    SqliteCommand Command(string sql)
    {
        var command = writer.CreateCommand();
        command.CommandText = sql;
        return command;
    }
}
