/*
 * Works out the player's new rank in the client, from the rank value before the match and whether
 * he won, and shows it beside the old one. MatchResultManager calls Show, which fills both halves
 * and the ladder, opens the panel and sets two timers: the first reveals the new crest, the second
 * the final stars. Continuing closes the panel and hands over to MatchResultManager for the
 * statistics.
 */
using Tidehold.Engine.Widgets;
using Tidehold.Game.Catalogue;

namespace Tidehold.Game.Ui.Match;

/// <summary>The player's rank before the match and after it. The new crest lands, then its star drops in.</summary>
public sealed class RankChangeScreen() : MatchPanel("match/rank")
{
    const float SecondsToCrest = 0.3f, SecondsToStar = 0.6f;

    readonly Crest beforeRankPic = null!, afterRankPic = null!;
    readonly Text beforeRankName = null!, afterRankName = null!, verdict = null!, hint = null!;
    readonly Rows<Star, bool> beforeStars = null!, afterStars = null!;
    readonly Rows<Rung, (RankConstant Rank, bool IsReached)> ladder = null!;
    readonly Widget rays = null!;

    public void Show(int mmr, bool isWin)
    {
        // Must be read before the next line lifts 0 to 1, after which an unranked player looks
        // like one whose value is 1.
        var wasRanked = mmr >= 1;
        mmr = Math.Max(mmr, 1);
        var ranks = TideholdNetworkManager.instance.ranks!;
        // Looked up twice, because the gain or loss is applied to moved while before has to keep
        // the old place.
        var (before, moved) = (ranks.GetRankDataFromRankID(mmr), ranks.GetRankDataFromRankID(mmr));
        if (isWin) moved.GainRank();
        else moved.DecreaseRank();
        var after = ranks.GetRankDataFromRankID(moved.rankID);
        var (rankBefore, rankAfter) = (ranks.ranksConstant[before.rank], ranks.ranksConstant[after.rank]);
        // Never true for an unranked player, so his first match gets its own verdict and a sound
        // whatever tier he lands in.
        var isSameTier = wasRanked && (before.rank, before.tier) == (after.rank, after.tier);

        beforeRankName.Value = wasRanked ? beforeRankPic.Show(rankBefore, before.tier) : beforeRankPic.ShowEmpty(rankBefore);
        afterRankName.Value = afterRankPic.Show(rankAfter, after.tier);
        afterRankName.Color = rankAfter.textColor;
        verdict.Value = VerdictOf(wasRanked, isSameTier, isWin);
        hint.Value = isWin ? "Each win lights a star" : "The next win lights a star";
        beforeStars.Show(wasRanked ? Stars(rankBefore, before.star) : []);
        // The stars until the second timer. Within a tier they are the old ones: with 2 before and
        // 3 after, 2 are lit first and the third follows. A new tier reached by a win starts with
        // none; after a fall the final count stands at once.
        afterStars.Show(Stars(rankAfter, isSameTier ? before.star : isWin ? 0 : after.star));
        ladder.Show(ranks.ranksConstant.Select(rank => (rank, rank == rankAfter)));
        Open();
        After(SecondsToCrest, () =>
        {
            (afterRankPic.IsShown, rays.IsShown) = (true, isWin);
            // A first rank sounds like a rise even after a defeat.
            if (!isSameTier) UiSound.Play(isWin || !wasRanked ? ConstantParameter.SFX_Rank_Up : ConstantParameter.SFX_Rank_Down);
        });
        // Counted from the opening, not from the crest: 0.3 + 0.6 puts it at 0.9 seconds. After a
        // defeat in the same tier this is where the lost star goes out, without a sound.
        After(SecondsToCrest + SecondsToStar, () =>
        {
            afterStars.Show(Stars(rankAfter, after.star));
            if (isWin) UiSound.Play(ConstantParameter.SFX_Star);
        });
    }

    static string VerdictOf(bool wasRanked, bool isSameTier, bool isWin)
    {
        if (!wasRanked) return "Your first rank";
        if (isSameTier) return "Still";
        return isWin ? "You rise to" : "You fall to";
    }

    /// <summary>A tier's first place has no star.</summary>
    static IEnumerable<bool> Stars(RankConstant rank, int lit) => Enumerable.Range(0, rank.totalStar - 1).Select(star => star < lit);

    void OnClickContinue()
    {
        Close();
        MatchResultManager.instance?.OnClickContinueToBattleStats();
    }

    sealed class Crest : View
    {
        readonly Image crest = null!, plate = null!;
        readonly Text tier = null!;

        /// <returns>The rank's name with its tier.</returns>
        public string Show(RankConstant rank, int tierNumber)
        {
            (crest.Picture, plate.Color, tier.Value) = (rank.rankSprite, rank.textColor, RankView.GetTierFromIntTier(tierNumber));
            // Reads back the tier just written on the plate, so the crest and the name beside it
            // agree.
            return $"{rank.rankName} {tier.Value}";
        }

        public string ShowEmpty(RankConstant lowest)
        {
            (crest.Picture, crest.Saturation, plate.IsShown) = (lowest.rankSprite, 0, false);
            return RankView.Unranked;
        }
    }

    sealed class Star : Row<bool>
    {
        readonly Widget lit = null!;

        protected override void Show(bool isLit) => lit.IsShown = isLit;
    }

    sealed class Rung : Row<(RankConstant Rank, bool IsReached)>
    {
        readonly Image crest = null!;
        readonly Text rankName = null!;

        protected override void Show((RankConstant Rank, bool IsReached) rung)
        {
            (crest.Picture, rankName.Value) = (rung.Rank.rankSprite, rung.Rank.rankName);
            (Root.Opacity, rankName.Color) = rung.IsReached ? (1f, rung.Rank.textColor) : (0.55f, default(Color?));
        }
    }
}
