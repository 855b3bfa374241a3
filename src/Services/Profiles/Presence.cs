using System.Collections.Concurrent;

namespace Tidehold.Services;

/// <summary>
/// Players' presence. The reported one counts while they are online: connected to the chat, or with a request in the last
/// minute. So somebody whose machine died doesn't stay online for ever.
/// </summary>
sealed class Presence(Database database, TimeProvider time)
{
    static readonly TimeSpan Timeout = TimeSpan.FromMinutes(1);

    /// <summary>A client that is in no match asks once a second where its player belongs.</summary>
    static readonly TimeSpan longestSilence = TimeSpan.FromSeconds(10);

    readonly ConcurrentDictionary<string, Activity> activities = new();
    // After a restart everybody gets the time to come back.
    readonly long startedAt = time.GetTimestamp();

    public void Touch(string userID, string address)
    {
        var activity = activities.GetOrAdd(userID, _ => new Activity());
        (activity.SeenAt, activity.Address) = (time.GetTimestamp(), address);
    }

    public void Connect(string userID) => Interlocked.Increment(ref activities.GetOrAdd(userID, _ => new Activity()).Connections);

    public void Disconnect(string userID)
    {
        var activity = activities[userID];
        activity.SeenAt = time.GetTimestamp();
        Interlocked.Decrement(ref activity.Connections);
    }

    public bool IsOnline(string userID)
    {
        var activity = activities.GetValueOrDefault(userID);
        return activity?.Connections > 0 || SilenceOf(activity) < Timeout;
    }

    /// <summary>Whether a searching player would hear at once that his match is found.</summary>
    public bool IsAttentive(string userID) => SilenceOf(activities.GetValueOrDefault(userID)) < longestSilence;

    /// <summary>Where the player's last request came from. Who hasn't been heard since the start counts as having an address of his own.</summary>
    public string AddressOf(string userID) => activities.GetValueOrDefault(userID)?.Address ?? userID;

    public Task Set(string userID, TDHUserPresenceType presence) => database.Write(db =>
        db.Execute("UPDATE players SET presence = @presence WHERE userID = @userID", new { userID, presence }));

    public TDHUserPresence? Of(string userID)
    {
        var reported = database.Read(db => db.ExecuteScalar<int?>("SELECT presence FROM players WHERE userID = @userID", new { userID }));
        if (reported == null) return null;
        return new TDHUserPresence { presence = IsOnline(userID) ? (TDHUserPresenceType)reported : TDHUserPresenceType.Offline };
    }

    TimeSpan SilenceOf(Activity? activity) => time.GetElapsedTime(Math.Max(activity?.SeenAt ?? 0, startedAt));

    sealed class Activity
    {
        public long SeenAt;
        public int Connections;
        public string? Address;
    }
}
