using Tidehold.Server;

namespace Tidehold.Matches.Tests.Sweeps;

/// <summary>
/// A full match of real clients in which every hero and battle spell of the catalogue takes part, with levels enough for all
/// skills and a <see cref="Mischief"/> that brings about what a short match rarely does.
/// </summary>
sealed class SweptMatch : IDisposable
{
    const int Seats = 10;
    const float HeadStart = 6000;

    readonly Mischief mischief;
    int frame;

    public SweptMatch(int seed)
    {
        var heroes = TestMatch.Data.Catalogue.Heroes.Select(hero => hero.TargetName).ToArray();
        Assert.True(heroes.Length <= Seats, "More heroes than seats: sweep a second match.");
        Match = TestMatch.Start(Seats, [.. Enumerable.Range(0, Seats).Select(seat => heroes[seat % heroes.Length])]);
        Match.Sent.Dispose();
        mischief = new Mischief(Match, seed);
        var spells = BattleSpells.Names.ToArray();
        Match.Do(() =>
        {
            for (var seat = 0; seat < Seats; seat++)
            {
                HeroOf(seat).SetSpellSelected(spells[(seat + seed) % spells.Length]);
                HeroOf(seat).currentExp += HeadStart;
            }
        });
    }

    public TestMatch Match { get; }

    /// <summary>The server's hero of a player.</summary>
    public HeroBase HeroOf(int seat) => Match.Match.allPlayers[seat].hero!;

    /// <summary>One frame of the server. The clients share the cores, each with one frame for so many of the server's.</summary>
    public void Frame(int serverFrames = 1)
    {
        Match.Air.Advance(GameServer.FrameSeconds);
        Match.Do(mischief.Frame);
        Match.Server.Frame();
        if (++frame % serverFrames == 0) Parallel.ForEach(Match.Players, player => player.Frame(serverFrames * GameServer.FrameSeconds));
    }

    /// <summary>But for a few that no hero could take at their turn.</summary>
    public void AssertAllItemsWereWorn() => Assert.InRange(mischief.ItemsWorn.Count, TestMatch.Data.Catalogue.Shop.Count * 9 / 10, int.MaxValue);

    public void AssertNobodyWasSuspected() => Assert.All(Match.Warnings, warning => Assert.False(warning.Contains("Cheater"), warning));

    public void Dispose() => Match.Dispose();
}
