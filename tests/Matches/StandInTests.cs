using Tidehold.Engine;
using Tidehold.Game.Net;
using Tidehold.Game.Simulation;
using Tidehold.StandIns;

namespace Tidehold.Matches.Tests;

public sealed class StandInTests
{
    [Fact]
    public void Stand_ins_play_a_whole_match_until_a_Nexus_falls_and_leave_nothing_behind()
    {
        var errors = new List<string>();
        using (var simulation = new MatchSimulation(TestMatch.Data, seed: 1, teamSize: 1, log: (level, text) =>
        {
            if (level == LogLevel.Error) errors.Add(text);
        }))
        {
            Assert.True(simulation.RunUntil(() => simulation.Match is { gameState: GameplayManager.GameState.End }, within: 3600));
            var match = simulation.Match!;
            var (winner, loser) = match.winnerFraction == Fraction.Blue ? (match.blueNexus!, match.redNexus!) : (match.redNexus!, match.blueNexus!);
            Assert.True(loser.IsDead && !winner.IsDead);
            Assert.All(match.allPlayers, player => Assert.Contains(player.hero!.items, item => item.Entry.ItemClass >= Game.Catalogue.ItemClass.Mystic));
            Assert.All(match.gameInfo!.score!, Assert.NotNull);

            Assert.True(simulation.RunUntil(() => simulation.Server.Manager.gamerooms.Count == 0, within: 11));
            Assert.Empty(simulation.Server.Peer.Scenes.Loaded);
        }
        Assert.Empty(errors);
    }
}
