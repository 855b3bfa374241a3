/*
 * Turns SQLite's report of an unusable file into an IOException, which Program catches at the
 * start to print the message and exit with 1. Database asks IsReason first, so that a full disk or
 * a lock isn't reported as damage.
 */
using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Tidehold.Services;

/// <summary>SQLite can't make sense of the file. The message is for the host's log.</summary>
sealed class DamagedDatabase(string file, SqliteException e) : IOException(
    $"The database {file} is damaged ({e.Message.TrimEnd('.')}). Stop the backend, move this file and those that begin with its name to another "
    + "folder, and put a backup in its place. Without a backup the next start makes a new one, with no accounts in it. "
    + $"What is still readable can be saved with the sqlite3 of sqlite.org (many others can't): sqlite3 OLD .recover | sqlite3 {Path.GetFileName(file)}", e)
{
    public static bool IsReason(SqliteException e) => e.SqliteErrorCode is raw.SQLITE_CORRUPT or raw.SQLITE_NOTADB;
}
