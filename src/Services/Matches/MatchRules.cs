/*
 * Checks the reports of game servers before Matches stores anything, and refuses at the first
 * broken rule. Both kinds of report share the small tests at the end. Matches relies on what
 * passes here: it uses the match id and the statistics without looking for null.
 */
namespace Tidehold.Services;

/// <summary>What a match report may hold. Game servers are trusted, but a fault in one must not spoil the records.</summary>
static class MatchRules
{
    const int MostPlayers = GameModes.LargestMatch, MostItems = 12, LongestText = 200;

    public static void Check(MatchEndReport report)
    {
        CheckID(report.matchID);
        Refusal.Unless(IsShort(report.winnerTeam), "This is no team.");
        Refusal.Unless(IsDate(report.matchStartedAt) && IsDate(report.matchEndedAt), "A match has a start and an end.");
        Refusal.Unless(report.preparations is { Count: <= MostPlayers } && report.preparations.All(one =>
            one != null && IsShort(one.userID) && IsShort(one.heroID) && IsShort(one.itemBuildID) && IsShort(one.runePageID)),
            "These are no preparations.");
        // A missing list fails the pattern, so Players can read userStats without a null check;
        // missing items count as none.
        Refusal.Unless(report.userStats is { Count: <= MostPlayers } stats && stats.All(one =>
            one != null && IsShort(one.userID) && IsShort(one.heroID) && one.mmr >= 0
            && one.items is null or { Count: <= MostItems } && (one.items ?? []).All(IsShort)), "These are no statistics.");
        // Heroes without a user id are left out first, so several of them are no duplicates; a
        // player listed twice would be counted twice.
        var players = Players(report).Select(one => one.userID).ToList();
        Refusal.Unless(players.Distinct().Count() == players.Count, "A player is in it twice.");
    }

    /// <summary>Heroes that nobody played are part of the match, but count in nobody's record.</summary>
    public static IEnumerable<MatchPlayUserStat> Players(MatchEndReport report) => report.userStats!.Where(one => !string.IsNullOrEmpty(one.userID));

    public static void Check(AbnormalMatchEndReport report)
    {
        CheckID(report.matchID);
        Refusal.Unless(IsShort(report.failureReason), "This reason is too long.");
    }

    static void CheckID(string? matchID) => Refusal.Unless(matchID is { Length: > 0 and <= LongestText }, "Which match?");

    static bool IsShort(string? text) => text is null or { Length: <= LongestText };

    /// <summary>
    /// The years 2001 to 2999 pass; a default DateTime has year 1 and fails.
    /// </summary>
    static bool IsDate(DateTime date) => date.Year is > 2000 and < 3000;
}
