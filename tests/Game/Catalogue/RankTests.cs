/*
 * Checks the ladder's arithmetic on two ranks of 3 tiers with 4 stars each, which makes 24 places.
 */
using Tidehold.Game.Catalogue;

namespace Tidehold.Game.Tests.Catalogue;

public sealed class RankTests
{
    readonly RankSpriteData ladder = new([new("Bronze", 3, 4, Color.White), new("Silver", 3, 4, Color.White)]);

    /// <summary>
    /// Places count from 1: for 13, 12 places lie below, a full rank, so it opens rank 1. Both 0
    /// and 25 lie outside and give tier 0.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, 3)]
    [InlineData(1, 0, 1, 0)]
    [InlineData(4, 0, 1, 3)]
    [InlineData(5, 0, 2, 0)]
    [InlineData(12, 0, 3, 3)]
    [InlineData(13, 1, 1, 0)]
    [InlineData(24, 1, 3, 3)]
    [InlineData(25, 0, 0, 3)]
    public void A_place_has_its_rank_tier_and_star(int mmr, int rank, int tier, int star)
    {
        var place = ladder.GetRankDataFromRankID(mmr);

        Assert.Equal((mmr, rank, tier, star), (place.rankID, place.rank, place.tier, place.star));
    }

    /// <summary>
    /// A win from 4 skips 5, which has no star; a loss from 5 skips 4, the full place below. A loss
    /// from 1 stays there.
    /// </summary>
    [Theory]
    [InlineData(4, 6, 3)]
    [InlineData(5, 6, 3)]
    [InlineData(6, 7, 5)]
    [InlineData(1, 2, 1)]
    public void Matches_never_leave_a_player_in_an_empty_tier(int mmr, int afterWin, int afterLoss)
    {
        var (won, lost) = (ladder.GetRankDataFromRankID(mmr), ladder.GetRankDataFromRankID(mmr));
        won.GainRank();
        lost.DecreaseRank();

        Assert.Equal((afterWin, afterLoss), (won.rankID, lost.rankID));
    }
}
