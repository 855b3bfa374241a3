using Tidehold.Engine.Widgets;
using Tidehold.Model;

namespace Tidehold.Game.Ui.Front;

/// <summary>Where the menu's controls lead.</summary>
public sealed partial class BtnControllerMainMenu
{
    readonly Widget prepareExtension = null!;

    public void OnGoToRankModeSelection()
    {
        FrontSound.Play(ConstantParameter.SFX_Rank);
        BtnControllerRankModeSelection.instance!.Open();
    }

    public void OnClickAlphaActiveReward()
    {
        OnGoToRankModeSelection();
        BtnControllerRankModeSelection.instance!.OnClickLeaderboardPrize();
    }

    /// <summary>Unfolds the preparation's entries, or folds them again.</summary>
    public void OnGoToPrepare() => prepareExtension.IsShown = !prepareExtension.IsShown;

    public void OnGoToNormalMode() => NotOpenYet();

    public void OnGoToRuneBuild() => NotOpenYet();

    public void OnGoToPlayerProfile() => NotOpenYet();

    public void OnOpenOtherPlayerProfile(TDHUserProfile profile) => NotOpenYet();

    public void OnGoToHero() => NotOpenYet();

    public void OnGoToSpellBuild() => NotOpenYet();

    public void OnGoToItemBuild() => NotOpenYet();

    public void OnGoToSetting() => NotOpenYet();

    public void OnGoToShop() => NotOpenYet();

    public void OnGoToInventory() => NotOpenYet();

    public void OnGoToQuest() => NotOpenYet();

    public void OnGoToGuild() => NotOpenYet();

    public void OnGoToTidepass() => NotOpenYet();

    public void OnGoToCinematic() => NotOpenYet();

    public void OnClickSeeFriend() => NotOpenYet();

    public void OnClickMessage() => NotOpenYet();

    public void OnClickRanking() => NotOpenYet();

    static void NotOpenYet()
    {
        FrontSound.Play(ConstantParameter.SFX_Blank_Button);
        FloatingNotice.Show(FloatingNotice.NotOpenYet);
    }
}
