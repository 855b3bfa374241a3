/*
 * Carries one change through the database's writer thread: Run inside the transaction, Fail if the
 * whole batch is lost, and last Finish, once, which completes the caller's task. The untyped base
 * lets changes with different results share one queue.
 */
using Microsoft.Data.Sqlite;

namespace Tidehold.Services;

/// <summary>A queued database write, and the task of its caller.</summary>
abstract class PendingWrite
{
    /// <summary>False when the change failed and must be rolled back.</summary>
    public abstract bool Run(SqliteConnection connection);
    public abstract void Fail(Exception why);
    public abstract void Finish();
}

sealed class PendingWrite<T>(Func<SqliteConnection, T> change, Action<T>? then) : PendingWrite
{
    /// <summary>
    /// Otherwise a caller's continuation could run on the writer thread and hold up the queue.
    /// </summary>
    readonly TaskCompletionSource<T> done = new(TaskCreationOptions.RunContinuationsAsynchronously);
    T result = default!;
    Exception? failure;

    public Task<T> Done => done.Task;

    public override bool Run(SqliteConnection connection)
    {
        try
        {
            result = change(connection);
        }
        catch (Exception e)
        {
            failure = e;
        }
        return failure == null;
    }

    public override void Fail(Exception why) => failure = why;

    /// <summary>
    /// For a change that was kept this runs after the commit, so an exception from then fails the
    /// task but undoes nothing in the database.
    /// </summary>
    public override void Finish()
    {
        try
        {
            if (failure == null) then?.Invoke(result);
        }
        catch (Exception e)
        {
            failure = e;
        }
        if (failure == null) done.SetResult(result);
        else done.SetException(failure);
    }
}
