using Tidehold.Engine.Widgets;
using Tidehold.Game.Ui.Settings;

namespace Tidehold.Game.Ui.Match;

/// <summary>The buttons that open the panels, and what the settings and the observer change in the interface.</summary>
public sealed partial class BtnControllerInGame
{
    /// <summary>How far the signals and the vote move aside for the shop's bar.</summary>
    const float ShopBarWidth = 206;

    /// <summary>A key that is let go sooner was tapped, not held.</summary>
    const double TapSeconds = 0.4;

    readonly Button scoreboardBtn = null!;
    readonly Widget[] playerOnly = null!;
    readonly Widget signalZone = null!;

    bool isFirstTimeToRequestBattleStatsInfo = true;
    double scoreboardOpenedAt;

    public void OnClickOverallScoreOverlay()
    {
        if (isFirstTimeToRequestBattleStatsInfo) hero?.playerController?.CmdRequestBattleStatsInfo();
        isFirstTimeToRequestBattleStatsInfo = false;
        scoreboardOpenedAt = Peer.Clock.Now;
        BattleStatsAndHeroStatsManager.instance?.Open();
    }

    public void OnClickHeroStatsSkillOverlay()
    {
        // A return replays the hero's level without announcing it.
        ShowSkillsInPanel();
        HeroPanel.instance?.Toggle();
    }

    public void OnOpenChatOverlay()
    {
        UiSound.Play(ConstantParameter.SFX_Click_Friend);
        ChatSystemManager.instance?.Toggle();
    }

    public void OnClickSettingOverlay()
    {
        UiSound.Play(ConstantParameter.SFX_Click_Setting);
        SettingInGame.instance?.Open();
    }

    /// <summary>An observer has no hero whose controller would set these up.</summary>
    public void SetUpForObserver()
    {
        foreach (var widget in playerOnly) widget.IsShown = false;
        HidePlayerControllerInput.instance?.OnShowObject(isActive: false);
        SetMinimapWithFraction(Fraction.Blue);
    }

    /// <summary>The scoreboard shows as long as its key is held; after a tap it stays. At the end it opens for good.</summary>
    void OnScoreboardUp(Pointer pointer)
    {
        if (pointer.IsKey && Peer.Clock.Now > scoreboardOpenedAt + TapSeconds && BattleStatsAndHeroStatsManager.instance is { isEndGame: false } board)
            board.Close();
    }

    void PlaceShopButton()
    {
        var isRight = OptionSettingManager.instance.inGameShopBtnLocationMode == InGameShopBtnLocationModeBtn.RightSide;
        itemSuggestion.Arrange(isRight, OptionSettingManager.instance.isQuickBuyInfo);
        signalZone.AnchoredPosition = new Vector2(isRight ? -ShopBarWidth : 0, 0);
        SurrenderManager.instance?.Offset = signalZone.AnchoredPosition;
    }
}
