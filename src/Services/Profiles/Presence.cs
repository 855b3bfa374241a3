using System.Collections.Concurrent;

namespace Tidehold.Services;

/// <summary>
/// Where players are. What they told counts as long as they are here: connected to the chat, or heard of within the last
/// minute. So somebody whose machine died doesn't stay online for ever.
/// </summary>
sealed class Presence(Database database, TimeProvider time)
{
    static readonly TimeSpan patience = TimeSpan.FromMinutes(1);

    readonly ConcurrentDictionary<string, Trace> traces = new();
    // After a restart everybody gets the time to come back.
    readonly long startedAt = time.GetTimestamp();

    public void Seen(string userID) => traces.GetOrAdd(userID, _ => new Trace()).SeenAt = time.GetTimestamp();

    public void Arrive(string userID) => Interlocked.Increment(ref traces.GetOrAdd(userID, _ => new Trace()).Connections);

    public void Leave(string userID)
    {
        Seen(userID);
        Interlocked.Decrement(ref traces[userID].Connections);
    }

    public bool IsHere(string userID)
    {
        var trace = traces.GetValueOrDefault(userID);
        return trace?.Connections > 0 || time.GetElapsedTime(Math.Max(trace?.SeenAt ?? 0, startedAt)) < patience;
    }

    public Task Tell(string userID, TDHUserPresenceType presence) => database.Write(db =>
        db.Execute("UPDATE players SET presence = @presence WHERE userID = @userID", new { userID, presence }));

    public TDHUserPresence? Of(string userID)
    {
        var told = database.Read(db => db.ExecuteScalar<int?>("SELECT presence FROM players WHERE userID = @userID", new { userID }));
        if (told == null) return null;
        return new TDHUserPresence { presence = IsHere(userID) ? (TDHUserPresenceType)told : TDHUserPresenceType.Offline };
    }

    sealed class Trace
    {
        public long SeenAt;
        public int Connections;
    }
}
