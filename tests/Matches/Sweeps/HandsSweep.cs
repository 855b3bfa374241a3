namespace Tidehold.Matches.Tests.Sweeps;

/// <summary>Ten players press keys at random through the real interface, a tenth of a second away from the server.</summary>
public sealed class HandsSweep
{
    const int Frames = 3 * 60 * 20;

    [Theory]
    [InlineData(1)]
    public void Whatever_a_player_presses_his_hero_is_the_servers_and_obeys(int seed)
    {
        using var swept = new SweptMatch(seed);
        swept.Match.Air.Delay = 0.1;
        var players = swept.Match.Players.Select((player, seat) => new RandomPlayer(player, swept.HeroOf(seat), seed * 100 + seat)).ToList();

        for (var frame = 0; frame < Frames; frame++)
        {
            swept.Frame();
            foreach (var player in players) player.Frame();
        }

        swept.AssertNobodyWasSuspected();
        // The checks must have had their turn.
        Assert.All(players, player => Assert.True(player is { Rests: > 5, Walks: > 5 }, $"{player}: {player.Rests} rests, {player.Walks} walks"));
        swept.AssertAllItemsWereWorn();
        Assert.InRange(players.Sum(player => player.Hits), 30, int.MaxValue);
    }
}
