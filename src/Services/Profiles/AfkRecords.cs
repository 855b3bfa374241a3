namespace Tidehold.Services;

/// <summary>When players were reported as away from the keyboard.</summary>
sealed class AfkRecords(Database database, TimeProvider time)
{
    public Task Add(Player me) => database.Write(db =>
        db.Execute("INSERT INTO afk (userID, at) VALUES (@ID, @at)", new { me.ID, at = time.NowMilliseconds() }));
}
