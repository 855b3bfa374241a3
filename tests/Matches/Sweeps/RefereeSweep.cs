/*
 * Plays whole matches in parallel, one for each seed, and fails with the complaints their records
 * gathered or if one has no winner.
 */
using Tidehold.Dev.Survey;
using Tidehold.Engine.Content;
using Tidehold.Game.Ui;

namespace Tidehold.Matches.Tests.Sweeps;

/// <summary>Whole matches of stand-ins under the eyes of a <see cref="Referee"/>.</summary>
public sealed class RefereeSweep
{
    static readonly (int Seed, bool HasRandomBuilds)[] matches = [(3, false), (4, true)];

    [Fact]
    public void Whole_matches_keep_what_every_player_takes_for_granted()
    {
        var shown = new ClientData(ContentFolder.Find());
        // ToList finishes all matches before the first assertion, so one failure can report the
        // complaints of both seeds.
        var records = matches.AsParallel().Select(match => new MatchRecord(TestMatch.Data, shown, match.Seed, teamSize: 5, match.HasRandomBuilds)).ToList();

        Assert.All(records, record => Assert.True(record.Complaints.Count == 0, $"Seed {record.Seed}:\n{string.Join('\n', record.Complaints)}"));
        Assert.All(records, record => Assert.NotNull(record.Winner));
    }
}
