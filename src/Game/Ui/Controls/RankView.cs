using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui;

/// <summary>The crest and the name of a place on the ladder. Who has no place yet gets an empty crest.</summary>
public sealed class RankView : View
{
    public const string Unranked = "Unranked";

    const float EmptyOpacity = 0.4f;

    readonly Image crest = null!;
    readonly Text label = null!;

    public static string GetTierFromIntTier(int tier) => tier switch { 1 => "I", 2 => "II", 3 => "III", 4 => "IV", 5 => "V", _ => $"#{tier}" };

    /// <summary>As "Gold II". The highest rank has no tiers and no end.</summary>
    public void ShowWithTier(int mmr)
    {
        var ladder = TideholdNetworkManager.instance.ranks;
        var highest = ladder.FirstPlaceOf(ladder.ranksConstant.Count - 1);
        Show(Math.Min(mmr, highest));
        if (mmr >= 1 && mmr < highest) label.Value += $" {GetTierFromIntTier(ladder.GetRankDataFromRankID(mmr).tier)}";
    }

    public void Show(int mmr)
    {
        var ladder = TideholdNetworkManager.instance.ranks;
        var rank = ladder.ranksConstant[ladder.GetRankDataFromRankID(Math.Max(mmr, 0)).rank];
        var isRanked = mmr >= 1;
        crest.Picture = rank.rankSprite;
        (crest.Saturation, crest.Opacity) = isRanked ? (1, 1) : (0, EmptyOpacity);
        (label.Value, label.Color) = isRanked ? (rank.rankName, rank.textColor) : (Unranked, default(Color?));
    }
}
