namespace Tidehold.Game.Catalogue;

/// <summary>A place on the ladder, as rank, tier and star. A won or lost match moves it.</summary>
public sealed class RankData
{
    readonly int starsOfATier;

    internal RankData(int rankID, int rank, int place, RankConstant constant)
    {
        (this.rankID, this.rank, starsOfATier) = (rankID, rank, constant.totalStar);
        tier = place / starsOfATier + (place % starsOfATier == 0 ? 0 : 1);
        star = place - starsOfATier * (tier - 1) - 1;
    }

    /// <summary>The place's number; only this one changes with a match.</summary>
    public int rankID { get; private set; }

    /// <summary>The rank's index in the table.</summary>
    public int rank { get; }

    /// <summary>Counts from 1.</summary>
    public int tier { get; }

    /// <summary>How many of the tier's stars are lit.</summary>
    public int star { get; }

    /// <summary>From a full tier straight to the first star of the next.</summary>
    public void GainRank() => rankID += star == starsOfATier - 1 ? 2 : 1;

    public void DecreaseRank() => rankID = Math.Max(1, rankID - (star == 0 ? 2 : 1));
}
