/*
 * Kills a whole enemy team of five and checks that the first player sees five portraits, found
 * through the parent of one of them, and that his copies' respawn counters stay within 3 ticks of
 * the server's.
 */
using Tidehold.Engine.Widgets;

namespace Tidehold.Matches.Tests.Panels;

public sealed class TeamFaceTests
{
    [Fact]
    public void Five_dead_enemies_all_show_and_count_down_with_the_server()
    {
        using var match = TestMatch.Start(players: 10);
        match.Run(6);
        foreach (var hero in match.Match.redHeroes) match.Kill(match.Blue, hero);
        match.Run(2);

        var faces = match.HandsOf(match.Players[0]).Widget<Widget>("opponentInfoMiniPortrait").Parent!.Children;
        Assert.Equal(5, faces.Count(face => face.IsShown));
        Assert.All(match.Match.redHeroes, hero => Assert.Equal(hero.TicksUntilRespawn, match.Players[0].Copy(hero)!.respawnCooldownTick, tolerance: 3.0));
    }
}
