/*
 * Starts a match of two different heroes and checks that each player has the right hero and side,
 * and that red's copy of blue shows the server's health.
 */
using System.Numerics;
using Tidehold.Game.Simulation;

namespace Tidehold.Matches.Tests;

public sealed class MatchTests
{
    [Fact]
    public void Two_players_meet_in_a_match()
    {
        using var match = TestMatch.Start(players: 2, "Axolt", "Orca");
        var (blue, red) = (match.Players[0], match.Players[1]);
        Assert.Equal(("Axolt", Fraction.Blue), (blue.Hero.entityName, blue.Hero.fraction));
        Assert.Equal(("Orca", Fraction.Red), (red.Hero.entityName, red.Hero.fraction));
        Assert.Equal(match.Blue.Health, red.Copy(match.Blue)!.Health);
    }
}
