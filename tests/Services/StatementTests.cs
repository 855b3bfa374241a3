/*
 * Finds statements that would read more and more as the database grows. Literals takes the string
 * constants out of the compiled backend, the first test splits them into statements, and SlowSteps
 * has SQLite explain each against a freshly migrated, empty database. ReadsMuch then judges each
 * step of the plan. A new statement is covered without being listed here, and a new table counts
 * as growing unless it is added to the small ones.
 */
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;
using System.Text.RegularExpressions;
using Dapper;
using Microsoft.Data.Sqlite;

namespace Tidehold.Services.Tests;

/// <summary>
/// Asks SQLite how it would run each statement of the backend. All are constants, so the compiled backend lists them whole;
/// one that is put together at run time is a fragment, which fails here.
/// </summary>
public sealed partial class StatementTests : IDisposable
{
    /// <summary>Tables and partial indexes that hold only what goes on now, and the places of the ladder.</summary>
    static readonly HashSet<string> small =
        ["parties", "partyMembers", "fleetServers", "ladder", "waitingTickets", "liveTicketsByParty", "openMatches"];

    readonly SqliteConnection db = new("Data Source=:memory:");

    public StatementTests()
    {
        db.Open();
        // Plans depend on the tables and indexes, so the schema must be complete before a
        // statement is explained.
        Schema.Migrate(db);
    }

    public void Dispose() => db.Dispose();

    [Fact]
    public void No_statement_reads_through_a_table_that_grows()
    {
        // A literal may hold several statements; each is judged alone, and text that doesn't begin
        // with an SQL verb is passed over.
        var statements = Literals().SelectMany(static text => text.Split(';', StringSplitOptions.TrimEntries)).Where(static text => Verb().IsMatch(text)).ToList();

        // Guards against an empty search: if no literals were found, the next check would pass
        // without having checked anything.
        Assert.Contains(statements, static sql => sql.StartsWith("DELETE FROM proofs"));
        Assert.Empty(statements.SelectMany(sql => SlowSteps(sql).Select(step => $"{step}: {sql}")));
    }

    /// <summary>
    /// Examples that pin the rules down. The two with LIMIT differ in their order: by mmr the index
    /// gives the rows in order and reading stops at ten, by icon all must be read and sorted first.
    /// </summary>
    [Theory]
    [InlineData("SELECT userID FROM players WHERE icon = @icon", true)]
    [InlineData("SELECT count(*) FROM players WHERE mmr > @mmr AND mmr > 0", true)]
    [InlineData("SELECT userID FROM players WHERE email IS NULL", true)]
    [InlineData("SELECT userID FROM players WHERE mmr > 0 ORDER BY mmr DESC LIMIT 10", false)]
    [InlineData("SELECT userID FROM players WHERE mmr > 0 ORDER BY icon LIMIT 10", true)]
    [InlineData("SELECT userID FROM partyMembers", false)]
    public void What_reads_much_is_told_by_its_plan(string sql, bool isSlow) => Assert.Equal(isSlow, SlowSteps(sql).Any());

    static IEnumerable<string> Literals()
    {
        using var file = new PEReader(File.OpenRead(typeof(Backend).Assembly.Location));
        var metadata = file.GetMetadataReader();
        // Offset 0 of the heap holds the empty string, so the walk starts at 1; it ends when the
        // next handle is nil.
        for (var handle = MetadataTokens.UserStringHandle(1); !handle.IsNil; handle = metadata.GetNextHandle(handle))
            yield return metadata.GetUserString(handle);
    }

    IEnumerable<string> SlowSteps(string sql)
    {
        // Dapper writes lists out.
        var written = List().Replace(sql, "IN (@one, @other)");
        // A name used twice may enter the dictionary only once. The value 1 does for all, as the
        // statement is explained and not run.
        var parameters = Parameter().Matches(written).Select(static match => match.Value).Distinct().ToDictionary(static name => name, static _ => (object)1);
        List<string> plan;
        try
        {
            plan = [.. db.Query<(int, int, int, string Step)>($"EXPLAIN QUERY PLAN {written}", new DynamicParameters(parameters)).Select(static row => row.Step)];
        }
        catch (SqliteException e)
        {
            // A statement that SQLite can't prepare counts as slow, with the error as its step, so
            // a fragment shows up in the failure.
            return [e.Message];
        }
        // It ends at its limit, or goes only through what it removes.
        var isShort = sql.Contains("LIMIT") && !plan.Exists(static step => step.StartsWith("USE TEMP B-TREE")) || sql.StartsWith("DELETE");
        // Plan lines that are no access to a table, such as those for sorting, don't match and are
        // left out.
        return plan.Where(step => Access().Match(step) is { Success: true } access && ReadsMuch(sql, access.Groups, isShort));
    }

    static bool ReadsMuch(string sql, GroupCollection access, bool isShort)
    {
        // The plan names a table by its alias, so the real name is looked up in the statement:
        // with "FROM players p" the plan says p and this gives players. Without an alias it stays
        // empty, and the name in the plan is the table's own.
        var table = Regex.Match(sql, $@"(FROM|JOIN|UPDATE)\s+(\w+)(\s+AS)?\s+{access["name"]}\b").Groups[2].Value;
        if (small.Contains(table) || small.Contains(access["name"].Value) || small.Contains(access["index"].Value)) return false;
        // From "userID=? AND mmr>?" only userID is taken.
        var values = Value().Matches(access["found"].Value).Select(static match => match.Groups[1].Value).ToList();
        // Without an equality a scan always counts as much, and a range search does unless the
        // statement is short. With one, only a search for NULL counts: the plan shows it as
        // column=? too, but it can match any number of rows.
        return values.Count == 0 ? access["way"].Value == "SCAN" || !isShort : values.Exists(column => sql.Contains($"{column} IS NULL"));
    }

    [GeneratedRegex(@"^(SELECT|INSERT|UPDATE|DELETE|WITH)\b")]
    private static partial Regex Verb();

    [GeneratedRegex(@"IN @\w+")]
    private static partial Regex List();

    [GeneratedRegex(@"@\w+")]
    private static partial Regex Parameter();

    /// <summary>
    /// Takes a plan line apart: "SEARCH players USING INDEX byMmr (mmr&gt;?)" gives way SEARCH,
    /// name players, index byMmr and found "mmr&gt;?".
    /// </summary>
    [GeneratedRegex(@"^(?<way>SCAN|SEARCH) (?<name>\w+)( EXISTS)?( USING .*?(INDEX (?<index>\w+)|KEY))?( \((?<found>.*)\))?( LEFT-JOIN)?$")]
    private static partial Regex Access();

    /// <summary>What is found by its value, not by a range.</summary>
    [GeneratedRegex(@"(\w+)=\?")]
    private static partial Regex Value();
}
