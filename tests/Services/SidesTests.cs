/*
 * Checks how Sides.Find divides waiting parties into two equal sides around one party that must be
 * placed. The tests build tickets with Party and look only at sizes, ratings and waiting times,
 * without a backend or database.
 */
namespace Tidehold.Services.Tests;

public sealed class SidesTests
{
    /// <summary>
    /// Members holds only nulls, since just its length is used here.
    /// </summary>
    static WaitingTicket Party(int players, double mmr = 0, double waited = 0) => new()
    {
        ID = Guid.NewGuid().ToString(),
        GameMode = "",
        Members = new string[players],
        MMR = mmr,
        Waited = TimeSpan.FromSeconds(waited),
    };

    [Theory]
    [InlineData(true, 5, 5)]
    [InlineData(true, 3, 3, 2, 2)]
    // The nearest four pairs fill no side: two of them must stand back for the threes.
    [InlineData(true, 2, 2, 2, 2, 3, 3)]
    [InlineData(true, 4, 1, 1, 1, 1, 2)]
    [InlineData(false, 4, 4, 2)]
    [InlineData(false, 3, 3, 3, 3)]
    [InlineData(false, 1, 1, 1, 1, 1, 1, 1, 1, 1)]
    public void Parties_of_any_size_fill_two_sides_of_five_when_it_can_be_done(bool possible, params int[] sizes)
    {
        var parties = sizes.Select(size => Party(size)).ToList();

        // The first party is the one to be placed. Sizes 4, 1, 1, 1, 1, 2 work as 4+1 against
        // 2+1+1+1, while 4, 4, 2 also add up to ten but no choice of them gives five.
        var sides = Sides.Find(parties[0], parties, 5);

        Assert.Equal(possible, sides != null);
        if (sides == null) return;
        Assert.Equal(5, sides.Blue.Sum(party => party.Members.Length));
        Assert.Equal(5, sides.Red.Sum(party => party.Members.Length));
        Assert.Contains(parties[0], sides.Blue.Concat(sides.Red));
        // No party may be counted on both sides.
        Assert.Empty(sides.Blue.Intersect(sides.Red));
    }

    [Fact]
    public void The_sides_are_as_strong_as_each_other()
    {
        // These add up to 356, so each side must reach 178, for example 40+39+35+32+32. Taking
        // turns down the list would give 180 against 176.
        double[] ladder = [40, 39, 38, 37, 36, 35, 34, 33, 32, 32];
        var players = ladder.Select(mmr => Party(1, mmr)).ToList();

        var sides = Sides.Find(players[0], players, 5)!;

        Assert.Equal(sides.Blue.Sum(party => party.MMR), sides.Red.Sum(party => party.MMR));
    }

    [Fact]
    public void Waiting_widens_the_range_and_the_nearest_opponent_is_taken()
    {
        var (far, near) = (Party(1, 60), Party(1, 45));

        // The gaps from 20 are 40 and 25. After ten seconds even 25 is too wide; after sixty it is
        // allowed, and the nearer one must be chosen although the farther stands first in the
        // list.
        Assert.Null(Sides.Find(Party(1, 20, waited: 10), [far, near], 1));
        Assert.Contains(near, Sides.Find(Party(1, 20, waited: 60), [far, near], 1)!.Red.Concat(Sides.Find(Party(1, 20, waited: 60), [far, near], 1)!.Blue));
    }
}
