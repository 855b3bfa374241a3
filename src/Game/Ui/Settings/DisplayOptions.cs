/*
 * Ties the controls for the match interface to the settings: Load copies the settings into the
 * controls, and a change in a control goes straight back into the settings object. Nothing here
 * stores them.
 */
using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Settings;

/// <summary>What the interface of a match shows, and where.</summary>
public sealed class DisplayOptions : OptionPage
{
    readonly ChoiceGroup allInGameShopBtnLocationModeBtn = null!;
    readonly Toggle quickBuyInfoBtn = null!, targetInfoBtn = null!, displayFPSBtn = null!;

    protected override void OnBound()
    {
        // Place 0 is LeftSide and 1 is RightSide, so the buttons must keep the enum's order.
        Bind(allInGameShopBtnLocationModeBtn, () => (int)Options.inGameShopBtnLocationMode,
            side => Options.inGameShopBtnLocationMode = (InGameShopBtnLocationModeBtn)side);
        Bind(quickBuyInfoBtn, () => Options.isQuickBuyInfo, isOn => Options.isQuickBuyInfo = isOn);
        Bind(targetInfoBtn, () => Options.isTargetInfo, isOn => Options.isTargetInfo = isOn);
        Bind(displayFPSBtn, () => Options.isDisplayFps, isOn => Options.isDisplayFps = isOn);
    }
}
