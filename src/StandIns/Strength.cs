using Tidehold.Game.Catalogue;

namespace Tidehold.StandIns;

/// <summary>How strong stand-ins play, from 0 to 1: as strong as the side that they meet.</summary>
public static class Strength
{
    const float Full = 1;

    /// <param name="opponents">The mmr of each; null for a stand-in, who counts in full.</param>
    public static float Against(IEnumerable<int?> opponents, RankSpriteData ladder) =>
        opponents.DefaultIfEmpty().Average(mmr => mmr == null ? Full : Of(mmr.Value, ladder));

    /// <summary>None without a rank, more with each, and full from the middle of the ladder.</summary>
    static float Of(int mmr, RankSpriteData ladder) =>
        mmr < 1 ? 0 : MathF.Min(Full, (ladder.GetRankDataFromRankID(mmr).rank + 1f) / (ladder.ranksConstant.Count / 2 + 1));
}
