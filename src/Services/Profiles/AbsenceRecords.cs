namespace Tidehold.Services;

/// <summary>When players left their team alone.</summary>
sealed class AbsenceRecords(Database database, TimeProvider time)
{
    public Task Add(Player me) => database.Write(db =>
        db.Execute("INSERT INTO afk (userID, at) VALUES (@ID, @at)", new { me.ID, at = time.NowMilliseconds() }));
}
