using Tidehold.Engine.Widgets;
using Tidehold.Game.Backend;
using Tidehold.Model;

namespace Tidehold.Game.Ui.Front;

/// <summary>A player's profile, his own or another's: overview, match history and honours.</summary>
public sealed class ProfileView : View
{
    readonly LatestLoad load = new();
    readonly PlayerProfilePortraitManager portrait = null!;
    readonly Text playerName = null!, lvlText = null!, playerDescription = null!, roundPlayText = null!, roundsCaption = null!, winRateText = null!;
    readonly Image winRateImg = null!;
    readonly RankView currentRank = null!, highestRank = null!;
    readonly Widget ranks = null!, unranked = null!;
    readonly ChoiceGroup allPlayerProfileBtn = null!;
    readonly Widget[] contents = null!;
    readonly HeroPercentStructure[] topThreeHero = null!;
    readonly ClassHeroStructure heroClassPercentManager = null!;
    readonly HonorView honor = null!;
    readonly MatchHistoryManager matchHistory = null!;
    readonly ListNote overallNote = null!, honorNote = null!;

    /// <summary>The own profile has none.</summary>
    readonly PresenceView? playerStatus = null;

    public TDHUserProfile Profile { get; private set; } = new();

    internal static string Rounds(TDHUserProfile profile) => $"{Math.Max(profile.numberOfPlayedRounds, 0)}";

    internal static string Matches(TDHUserProfile profile) => profile.numberOfPlayedRounds == 1 ? "match" : "matches";

    internal static float WinRate(TDHUserProfile profile) => Percent.Share(profile.numberOfWins, profile.numberOfPlayedRounds);

    /// <summary>Shows a player from the first tab, and fetches what his profile record doesn't hold.</summary>
    public void Load(TDHUserProfile profile)
    {
        var (backend, userID) = (TideholdBackEndManager.instance!, profile.userID ?? "");
        Show(profile);
        allPlayerProfileBtn.Select(0);
        UpdateOverallMatchPlay(new TopThreeHeroPick());
        UpdateHonor(null);
        overallNote.ShowLoading();
        matchHistory.OnClearMatchHistory();
        playerStatus?.Show(null);
        load.Start(
            backend.GetTopThreeHeroPickOverview(userID, UpdateOverallMatchPlay, overallNote.ShowFailure),
            backend.GetHonor(userID, reply => UpdateHonor(reply.summary), honorNote.ShowFailure),
            backend.GetMatchHistory(userID, reply => matchHistory.Show(reply.history ?? [], userID), matchHistory.ShowFailure));
        if (playerStatus != null) load.Add(PresenceView.Fetch(userID, playerStatus.Show));
    }

    public void StopLoading() => load.Stop();

    /// <summary>What the profile record itself says.</summary>
    public void Show(TDHUserProfile profile)
    {
        Profile = profile;
        portrait.Show(profile);
        playerName.Value = Text.Plain(profile.name ?? "");
        lvlText.Value = Text.Plain(profile.level ?? "");
        playerDescription.Value = Text.Plain(profile.customText ?? "").ReplaceLineEndings(" ");
        (roundPlayText.Value, winRateText.Value, winRateImg.FillAmount) = (Rounds(profile), Percent.Of(WinRate(profile)), WinRate(profile));
        roundsCaption.Value = $"{Matches(profile)} played";
        UpdateRankSprite();
    }

    protected override void OnBound()
    {
        allPlayerProfileBtn.Switch(contents);
        allPlayerProfileBtn.Chosen.Add(_ => matchHistory.ScrollToTop());
    }

    void UpdateRankSprite()
    {
        (ranks.IsShown, unranked.IsShown) = (Profile.mmr >= 1, Profile.mmr < 1);
        currentRank.Show(Profile.mmr);
        highestRank.Show(Profile.highestMMR);
    }

    void UpdateOverallMatchPlay(TopThreeHeroPick picks)
    {
        foreach (var (place, card) in topThreeHero.Index()) card.SetHeroTarget(picks.heroes.ElementAtOrDefault(place));
        foreach (var (heroClass, count) in picks.classPickrates) heroClassPercentManager.SetClassBar(heroClass, Percent.Share(count, picks.totalClassPick));
        overallNote.Show(picks.heroes.Exists(static pick => pick.hero != null) ? null : "No hero played yet.");
    }

    void UpdateHonor(MatchPlayUserStatSummary? summary)
    {
        honor.Show(summary ?? new MatchPlayUserStatSummary(), summary == null ? new TDHUserProfile() : Profile);
        honorNote.Show(null);
    }
}
