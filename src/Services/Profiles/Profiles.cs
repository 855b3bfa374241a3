/*
 * Reads players' profiles and lets a player change his own. Get and Named share one column list,
 * so a profile has the same fields however it is found. Rank, level and losses are worked out by
 * the query at each read, which is why Change reads the profile again instead of building its
 * answer from the request.
 */
using Microsoft.Data.Sqlite;

namespace Tidehold.Services;

/// <summary>What players see of each other.</summary>
sealed class Profiles(Database database)
{
    const int LastIcon = 10, LongestCustomText = 200;

    // A level takes five rounds. 201 and 101 are TDHAccountType.Guest and Register.
    const string Columns = $"""
        SELECT p.userID, p.icon, p.name, p.customText, p.mmr, p.highestMMR,
            CAST(1 + p.rounds / 5 AS TEXT) level,
            {Leaderboards.Position} currentPositionOnMMRLeaderboard, p.bestPosition bestPositionOnMMRLeaderboard,
            p.rounds numberOfPlayedRounds, p.wins numberOfWins, p.rounds - p.wins numberOfLoses,
            IIF(p.password IS NULL, 201, 101) _accountType,
            1 isPlayerDataReady
        FROM players p
        """;

    public static Refusal Unknown() => Refusal.Missing("There is no such player.");

    /// <summary>
    /// A null id equals no row, so the answer is false.
    /// </summary>
    public static bool Exists(SqliteConnection db, string? userID) =>
        db.ExecuteScalar<bool>("SELECT EXISTS (SELECT 1 FROM players WHERE userID = @userID)", new { userID });

    /// <summary>
    /// One unknown id is refused, whereas Named just returns fewer profiles.
    /// </summary>
    public TDHUserProfile Get(string userID) => database.Read(db =>
        db.QuerySingleOrDefault<TDHUserProfile>($"{Columns} WHERE p.userID = @userID", new { userID }))
        ?? throw Unknown();

    /// <summary>Exact names, in any letter case. Names that nobody has are left out.</summary>
    public List<TDHUserProfile> Named(string[] names) => database.Read(db =>
        db.Query<TDHUserProfile>($"{Columns} WHERE p.name IN @names", new { names }).AsList());

    /// <summary>
    /// A field that is null keeps its old value through COALESCE. An empty custom text is not null
    /// and replaces the old one.
    /// </summary>
    public async Task<TDHUserProfile> Change(Player me, ProfileChange change)
    {
        Refusal.Unless(change.icon is null or (>= 0 and <= LastIcon), "There is no such icon.");
        Refusal.Unless(change.customText is null or { Length: <= LongestCustomText }, $"That is more than {LongestCustomText} characters.");
        var name = change.name == null ? null : AccountRules.Name(change.name);
        await database.Write(db =>
        {
            // The check shares one write with the update, and gets the player's own id along with
            // the name.
            Accounts.RefuseTakenName(db, name, me.ID);
            db.Execute("""
                UPDATE players SET icon = COALESCE(@icon, icon), name = COALESCE(@name, name), customText = COALESCE(@customText, customText)
                WHERE userID = @ID
                """, new { me.ID, change.icon, name, change.customText });
        });
        return Get(me.ID);
    }
}
