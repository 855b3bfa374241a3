/*
 * Opens one panel at a time above a running match: settings, hero values, chat, the surrender
 * vote, the idle notice and the observer's view. The samples start the match with
 * SampleMatch.Open, directly or through a helper or another sample, then call the panel's own
 * handlers as the game would. Tabs are picked with stage.Choose, by the name of a group of buttons
 * and a position counted from 0.
 */
using Tidehold.Game.Ui.Match;

namespace Tidehold.Samples.Match;

/// <summary>The panels that open over the fight.</summary>
static class PanelSamples
{
    [Sample("match/settings", Over = "fight")]
    public static void Settings(SampleStage stage) => Settings(stage, tab: 0);

    [Sample("settings display", Over = "fight")]
    public static void SettingsDisplay(SampleStage stage) => Settings(stage, tab: 1);

    [Sample("settings battlefield", Over = "fight")]
    public static void SettingsBattlefield(SampleStage stage) => Settings(stage, tab: 2);

    [Sample("settings sound", Over = "fight")]
    public static void SettingsSound(SampleStage stage) => Settings(stage, tab: 3);

    [Sample("surrender question", Over = "fight")]
    public static void SurrenderQuestion(SampleStage stage)
    {
        SampleMatch.Open(stage).OnSetTimeToCanSurrenderCountdown(0);
        Settings(stage, tab: 0);
        SettingInGame.instance!.OnClickSurrender();
    }

    [Sample("match/hero", Over = "fight")]
    public static void HeroStats(SampleStage stage)
    {
        var hud = SampleMatch.Open(stage);
        // Flat additions and percentages are kept in separate sets: 85 damage and 120 defense are
        // added, while walk speed drops by 20 percent and cooldown gains 10. The negative value
        // lets a reduction be seen beside the gains.
        var (added, percents) = (new BasicStats(), new BasicStats());
        (added[StatsType.physicalDamage], added[StatsType.physicalDefense], percents[StatsType.walkSpeed], percents[StatsType.cooldown]) = (85, 120, -20, 10);
        // Single throws unless exactly one unit is named Tazia. The values are set before the
        // overlay is opened below.
        hud.SetHeroStats(new BasicStats(stage.Data.Units.All.Single(unit => unit.Name == "Tazia").Stats), added, percents);
        hud.OnSetSkill1Level(4);
        hud.OnClickHeroStatsSkillOverlay();
    }

    [Sample("hero skills", Over = "fight")]
    public static void HeroSkills(SampleStage stage)
    {
        HeroStats(stage);
        // Position 1 is the second tab of the overlay that HeroStats has left open.
        stage.Choose("allHeroStatsSkillOverlayBtn", 1);
    }

    [Sample("match/chat", Over = "fight"), Sample("match/chat-lines")]
    public static void Chat(SampleStage stage)
    {
        SampleMatch.Open(stage).OnOpenChatOverlay();
        // The lines mix short and long text, and Tarn's is the only one not from a teammate, so
        // both kinds of sender appear.
        var chat = ChatSystemManager.instance!;
        chat.OnReceivingMessage("Korrin", "I take the jungle", 0, isTeammate: true, isShowInLog: true);
        chat.OnReceivingMessage("Sola", "Dragon in 20 seconds, and this time everybody comes along, please", 0, isTeammate: true, isShowInLog: true);
        chat.OnReceivingMessage("Tarn", "Well played", 1, isTeammate: false, isShowInLog: true);
        chat.OnReceivingMessage("Pip", "On my way", 0, isTeammate: true, isShowInLog: true);
    }

    [Sample("chat talk", Over = "fight")]
    public static void ChatTalk(SampleStage stage)
    {
        Chat(stage);
        ChatSystemManager.instance!.OnToggleChatMode();
        stage.Choose("chatTabs", 1);
    }

    [Sample("match/surrender", Over = "fight")]
    public static void Surrender(SampleStage stage)
    {
        SampleMatch.Open(stage);
        var vote = SurrenderManager.instance!;
        // The vote starts from nothing among five voters. The three answers below bring it to two
        // for and one against, with two still to come.
        vote.ShowVoters(5, yes: 0, no: 0);
        vote.OnOpenVote(age: 16);
        foreach (var isAccepted in (bool[])[true, false, true]) vote.OnOtherAcceptedSurrender(isAccepted);
    }

    [Sample("match/idle", Over = "fight")]
    public static void Idle(SampleStage stage)
    {
        SampleMatch.Open(stage);
        AFKManager.instance!.Open();
    }

    [Sample("match/observer", Over = "fight")]
    public static void Observer(SampleStage stage)
    {
        // Set before the match is opened, so that the interface is already built for a spectator;
        // the calls after it then arrange the observer's controls.
        stage.Manager.isSpectating = true;
        SampleMatch.Open(stage).SetUpForObserver();
        CameraPositionHolderManager.instance!.MoveToPosition();
        CameraPositionHolderManager.instance.Open();
    }

    /// <summary>
    /// The tab follows the order of the buttons: 0 is the one the plain settings sample shows, 1
    /// display, 2 battlefield and 3 sound. The overlay is opened before a tab is chosen.
    /// </summary>
    static void Settings(SampleStage stage, int tab)
    {
        SampleMatch.Open(stage).OnClickSettingOverlay();
        stage.Choose("allSettingBtn", tab);
    }
}
