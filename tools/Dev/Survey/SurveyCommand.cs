/*
 * Plays many matches in parallel, one MatchRecord for each seed, and boils them down to figures
 * for balancing. Run sorts the finished records by seed, prints a block for each team size through
 * PrintSize, then the totals over all sizes and the names that no match has seen. At the end it
 * lists the matches that had no winner or any complaint, and returns 1 if there are some.
 */
using System.Collections.Concurrent;
using Tidehold.Engine.Content;
using Tidehold.Game;
using Tidehold.Game.Ui;

namespace Tidehold.Dev.Survey;

/// <summary><c>survey</c>: plays many matches of all three sizes and prints what balancing needs. It fails if one doesn't end or logs a warning.</summary>
static class SurveyCommand
{
    /// <summary>By the match's number; five against five is the game that is balanced for.</summary>
    static readonly int[] teamSizes = [5, 5, 3, 5, 1];

    /// <summary>
    /// Indices into MatchRecord.Minutes, whose entry 0 is the start of the match.
    /// </summary>
    static readonly int[] shownMinutes = [4, 8, 12, 16];

    public static int Run(CommandLine arguments)
    {
        var count = arguments.Number("matches", otherwise: 200);
        var firstSeed = arguments.Number("seed", otherwise: 1);
        // The remainder of the seed picks the size, so a seed has the same size in every survey
        // without --team: seed 7 gives 7 % 5 = 2 and so three against three. Of 200 seeds in a
        // row, 120 are five against five, 40 three against three and 40 duels.
        var sizes = arguments.Number<int>("team") is { } only ? [only] : teamSizes;
        var newcomer = Newcomers.Option(arguments);
        arguments.RefuseRest();
        // All matches share these two objects while they run side by side, so a match must not
        // change them.
        var (data, shown) = (new GameData(ContentFolder.Find()), new ClientData(ContentFolder.Find()));
        // Without buffering a worker takes one seed at a time, so a few long matches don't hold up
        // others queued behind them. Matches finish in any order; sorting by seed makes the output
        // repeatable.
        var matches = Partitioner.Create(Enumerable.Range(firstSeed, count), EnumerablePartitionerOptions.NoBuffering).AsParallel()
            .Select(seed => new MatchRecord(data, shown, seed, sizes[seed % sizes.Length], newcomer: newcomer)).OrderBy(static match => match.Seed).ToList();

        foreach (var size in matches.GroupBy(static match => match.TeamSize).OrderByDescending(static size => size.Key)) PrintSize(size.Key, [.. size]);
        Console.WriteLine($"all: Blue wins {Percent(matches, static match => match.Winner == Fraction.Blue)}");
        PrintHeroes(matches);
        // Compares plain strings, so a name spelt differently in Everything and in Seen would be
        // listed here although it acted.
        Console.WriteLine($"never seen: {string.Join(", ", Everything(data).Except(matches.SelectMany(static match => match.Seen)))}");

        var failed = matches.FindAll(static match => match.Winner == null || match.Complaints.Count > 0);
        // Seed and size together are what simulate needs to play the match again. The size has to
        // be given, as simulate doesn't derive it from the seed.
        foreach (var match in failed)
            Console.Error.WriteLine($"--seed {match.Seed} --team {match.TeamSize}: {match.Complaints.FirstOrDefault() ?? "not won within an hour"}");
        return failed.Count == 0 ? 0 : 1;
    }

    static void PrintSize(int size, List<MatchRecord> matches)
    {
        var lengths = matches.Select(static match => match.Length).Order().ToList();
        var firstTowers = matches.Select(static match => match.FirstTowerMinute ?? match.Length).Order().ToList();
        Console.WriteLine($"{size} against {size}: {matches.Count} matches, Blue wins {Percent(matches, static match => match.Winner == Fraction.Blue)}");
        // Picks by position in the sorted list: of 120 matches the median is at index 60, and the
        // middle 80 % run from index 12 to 108. A single match gives index 0 for all three.
        Console.WriteLine($"  minutes {lengths[lengths.Count / 2]:0.0} (middle 80 %: {lengths[lengths.Count / 10]:0} to {lengths[lengths.Count * 9 / 10]:0}), first tower {firstTowers[firstTowers.Count / 2]:0.0}");
        Console.WriteLine($"  a match: {Mean(static hero => hero.Kills):0} kills, {Mean(static hero => hero.Dragons):0.0} Dragons, {Mean(static hero => hero.Bosses):0.0} Bosses");
        // Only matches that lasted to this minute count, so later minutes describe the longer
        // matches. The pattern skips a minute nobody reached, as Average throws on an empty list.
        foreach (var minute in shownMinutes)
            if (matches.Where(match => match.Minutes.Count > minute).Select(match => match.Minutes[minute]).ToList() is [_, ..] reached)
                Console.WriteLine($"  minute {minute}: level {reached.Average(static at => at.Level):0.0}, gold {reached.Average(static at => at.Gold):0}");
        PrintHeroes(matches);

        // Adds up both sides of a match first, then takes the mean over the matches.
        double Mean(Func<MatchRecord.HeroLine, int> count) => matches.Average(match => match.Heroes.Sum(count));
    }

    static void PrintHeroes(List<MatchRecord> matches)
    {
        // In a match without a winner no side equals null, so it counts as lost for all its
        // heroes.
        var results = matches.SelectMany(static match => match.Heroes, static (match, hero) => (hero.Name, HasWon: hero.Side == match.Winner));
        var rates = results.GroupBy(static result => result.Name).OrderBy(static hero => hero.Key).Select(static hero => $"{hero.Key} {Percent([.. hero], static result => result.HasWon)}");
        Console.WriteLine($"  wins: {string.Join(", ", rates)}");
    }

    /// <summary>
    /// Lists what could appear in MatchRecord.Seen. Each hero's first skill is left out, and so are
    /// shop items without a class, so neither is ever reported as unseen.
    /// </summary>
    static IEnumerable<string> Everything(GameData data) =>
    [
        .. data.Catalogue.Heroes.SelectMany(static hero => hero.Skills.Skip(1)).Select(static skill => skill.SkillName),
        .. BattleSpells.Names,
        .. data.Catalogue.Shop.Where(static item => item.Entry.Class != null).Select(static item => item.itemName),
        .. Enum.GetNames<JungleCampSpawner.JungleType>(),
        nameof(MiniBoss),
    ];

    /// <summary>
    /// The 100.0 makes the division one of doubles: 42 of 120 give 35 %, and an empty list gives
    /// NaN instead of an exception.
    /// </summary>
    static string Percent<T>(List<T> all, Func<T, bool> which) => $"{100.0 * all.Count(which) / all.Count:0} %";
}
