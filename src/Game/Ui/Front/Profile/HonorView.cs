/*
 * Writes a profile's honours and ranked figures into their texts. The counts of honours come from
 * the match summary, while the ranked rounds, their caption and the win rate's text are worked out
 * from the profile by ProfileView.
 */
using Tidehold.Engine.Widgets;
using Tidehold.Model;

namespace Tidehold.Game.Ui.Front;

/// <summary>A profile's honours.</summary>
sealed class HonorView : View
{
    readonly Text winningMvpText = null!, losingMvpText = null!, aceText = null!;
    readonly Text doubleKillText = null!, trippleKillText = null!, quadraKillText = null!, pentaKillText = null!;
    readonly Text rankRoundsPlayText = null!, rankRoundsCaption = null!, rankWinRateText = null!;
    readonly Image rankWinRateImg = null!;

    public void Show(MatchPlayUserStatSummary summary, TDHUserProfile profile)
    {
        winningMvpText.Value = Times(summary.totalWinMVP);
        losingMvpText.Value = Times(summary.totalLoseMVP);
        doubleKillText.Value = Times(summary.totalDoubleKill);
        trippleKillText.Value = Times(summary.totalTrippleKill);
        quadraKillText.Value = Times(summary.totalQuadraKill);
        pentaKillText.Value = Times(summary.totalPentaKill);
        aceText.Value = Times(summary.totalAce);
        rankRoundsPlayText.Value = ProfileView.Rounds(profile);
        rankRoundsCaption.Value = $"ranked {ProfileView.Matches(profile)}";
        rankWinRateText.Value = Percent.Of(ProfileView.WinRate(profile));
        // The bar is filled by a share from 0 to 1, hence the division: 55 percent is a share of
        // 0.55. It reads the summary, unlike the text above, which reads the profile.
        rankWinRateImg.FillAmount = summary.winRateRankMatchInPercent / 100;
    }

    static string Times(int count) => $"{count} times";
}
