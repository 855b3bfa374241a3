namespace Tidehold.Game.Catalogue;

/// <summary>The ladder. Its places are numbered from 1 across all ranks; a player's mmr is the number of his place.</summary>
public sealed class RankSpriteData(IReadOnlyList<RankConstant> ranksConstant)
{
    public IReadOnlyList<RankConstant> ranksConstant { get; } = ranksConstant;

    /// <summary>A number beyond the last place counts as none, like 0.</summary>
    public RankData GetRankDataFromRankID(int mmr)
    {
        var (rank, place) = (0, mmr);
        while (rank < ranksConstant.Count && place > PlacesOf(rank)) place -= PlacesOf(rank++);
        return rank < ranksConstant.Count ? new RankData(mmr, rank, place, ranksConstant[rank]) : new RankData(mmr, 0, 0, ranksConstant[0]);
    }

    /// <summary>The number of the place with which the rank of an index begins.</summary>
    public int FirstPlaceOf(int rank) => 1 + Enumerable.Range(0, rank).Sum(PlacesOf);

    int PlacesOf(int rank) => ranksConstant[rank].totalTier * ranksConstant[rank].totalStar;
}
