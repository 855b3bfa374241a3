namespace Tidehold.Game.Catalogue;

/// <summary>One rank of the ladder: so many tiers, and in each so many places.</summary>
public sealed record RankConstant(string rankName, int totalTier, int totalStar, Color textColor)
{
    public string rankSprite => $"rank-{rankName.ToLowerInvariant()}";
}

/// <summary>The file of all ranks, the lowest first.</summary>
public sealed record RankFile(RankConstant[] Ranks);
