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

    [Fact]
    public void Stand_ins_hold_their_towers_through_the_first_minutes()
    {
        const int Minutes = 3;
        using var simulation = new MatchSimulation(TestMatch.Data, seed: 1);
        Assert.True(simulation.RunUntil(() => simulation.Match is { gameTick: > 0 }, within: 200));
        var roots = simulation.Match!.Scene.Roots;
        var towers = roots.Select(root => root.Get<Tower>()).OfType<Tower>().ToList();
        var heroes = roots.Select(root => root.Get<HeroBase>()).OfType<HeroBase>().ToList();

        Assert.False(simulation.RunUntil(() => towers.Exists(tower => tower.IsDead), within: Minutes * 60));

        // Who hides behind his tower gets no experience.
        Assert.All(heroes, hero => Assert.InRange(hero.entityLevel, 3, 8));
    }

    [Fact]
    public void A_stand_in_that_something_keeps_hurting_walks_home_instead_of_recalling_in_vain()
    {
        using var simulation = new MatchSimulation(TestMatch.Data, seed: 1, teamSize: 1);
        Assert.True(simulation.RunUntil(() => simulation.Match is { gameTick: > 200 }, within: 200));
        var hero = simulation.Match!.blueHeroes[0];
        var nest = TestMatch.Data.Map.Blue.BirdNest.At;
        simulation.Server.Peer.Run(() =>
        {
            hero.Warp(nest);
            hero.Health = hero.GetCalculatedStats(StatsType.maxHealth) * 0.1f;
            var health = hero.Health;
            hero.Every(1, () => hero.Health = --health);
        });

        Assert.True(simulation.RunUntil(() => hero.DistanceTo(nest) > 20, within: 10));
    }
}
