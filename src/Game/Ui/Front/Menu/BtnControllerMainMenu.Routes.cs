/*
 * Answers the menu's controls, mostly by finding a page or window in the scene and opening it,
 * some with a sound first. Find does the lookup, while the rank mode page is reached through its
 * own instance. Several entries share the one TabShell and differ in the Shell value they pass.
 * Modes that can't be entered end in NotOpenYet, which only plays a sound and shows a notice.
 */
using Tidehold.Engine.Widgets;
using Tidehold.Model;

namespace Tidehold.Game.Ui.Front;

/// <summary>Where the menu's controls lead.</summary>
public sealed partial class BtnControllerMainMenu
{
    readonly Widget prepareExtension = null!;

    public void OnGoToRankModeSelection()
    {
        UiSound.Play(ConstantParameter.SFX_Rank);
        BtnControllerRankModeSelection.instance!.Open();
    }

    public void OnClickAlphaActiveReward()
    {
        // The page is opened first and the prize then shown on it. The rank sound comes along with
        // this call, so none is played here. The news card made in OnCreated leads here too.
        OnGoToRankModeSelection();
        BtnControllerRankModeSelection.instance!.OnClickLeaderboardPrize();
    }

    /// <summary>Unfolds the preparation's entries, or folds them again.</summary>
    public void OnGoToPrepare() => prepareExtension.IsShown = !prepareExtension.IsShown;

    public void OnGoToNormalMode() => NotOpenYet();

    public void OnGoToRuneBuild() => NotOpenYet();

    public void OnGoToPlayerProfile() => Find<BtnControllerPlayerProfile>().Open();

    public void OnOpenOtherPlayerProfile(TDHUserProfile profile) => Find<OtherPlayerProfileManager>().OnOpenOtherPlayerProfile(profile);

    public void OnGoToHero()
    {
        UiSound.Play(ConstantParameter.SFX_Hero);
        Find<BtnControllerHero>().Open();
    }

    public void OnGoToSpellBuild() => Find<BtnControllerPrepareSpell>().Open();

    public void OnGoToItemBuild() => Find<BtnControllerItemBuild>().Open();

    public void OnGoToSetting()
    {
        UiSound.Play(ConstantParameter.SFX_Click_Setting);
        Find<BtnControllerSetting>().OnClickSettingOverlay();
    }

    /// <summary>
    /// One TabShell serves this entry and the next five; the value passed picks what it shows.
    /// </summary>
    public void OnGoToShop() => Find<TabShell>().Open(Shell.Shop);

    public void OnGoToInventory() => Find<TabShell>().Open(Shell.Inventory);

    public void OnGoToQuest() => Find<TabShell>().Open(Shell.Quests);

    public void OnGoToGuild() => Find<TabShell>().Open(Shell.Guild);

    public void OnGoToTidepass() => Find<TabShell>().Open(Shell.Tidepass);

    public void OnGoToCinematic() => Find<TabShell>().Open(Shell.Cinematics);

    public void OnClickSeeFriend()
    {
        UiSound.Play(ConstantParameter.SFX_Click_Friend);
        Find<MainMenuFriendOverlayManager>().DisplayFriend();
    }

    public void OnClickMessage()
    {
        UiSound.Play(ConstantParameter.SFX_Click_Friend);
        Find<MessageManager>().OnOpenMessage();
    }

    public void OnClickRanking()
    {
        UiSound.Play(ConstantParameter.SFX_Hero);
        Find<PlayerRankingManager>().OnOpenRanking();
    }

    /// <summary>
    /// The exclamation mark only quiets the compiler. A component that FrontScenes doesn't add to
    /// the menu's scene comes back as null, and the caller fails on using it, so a new route needs
    /// its page added there.
    /// </summary>
    T Find<T>() where T : Component => Scene.Find<T>()!;

    static void NotOpenYet()
    {
        UiSound.Play(ConstantParameter.SFX_Blank_Button);
        FloatingNotice.Show(FloatingNotice.NotOpenYet);
    }
}
