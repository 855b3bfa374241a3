/*
 * Lets the player edit his icon and greeting, and opens another window for the name. Each opening
 * takes the values from OwnPlayer.Profile. A picked icon is only kept in profileTempIndex and
 * previewed until OnSaveProfileImage sends it, while a changed greeting is sent as soon as its
 * input ends. If the backend refuses either, the value in the profile is shown again.
 */
using Tidehold.Engine.Widgets;
using Tidehold.Game.Backend;

namespace Tidehold.Game.Ui.Front;

/// <summary>The page on which the player changes his icon, name and greeting.</summary>
public sealed class BtControllerProfileEdit() : MenuPage("front/profile-edit")
{
    readonly PlayerProfilePortraitManager portrait = null!;
    readonly Text playerName = null!;
    readonly TextInput inputCustomText = null!;
    readonly ChoiceGroup allProfileEditBtn = null!;
    readonly Widget[] contents = null!;
    readonly Rows<IconChoice, Icon> icons = null!;

    /// <summary>The icon that is picked and not yet saved.</summary>
    public int profileTempIndex { get; private set; }

    public override bool HasMenuBar => true;

    public void SetProfileImage(int imageIndex)
    {
        profileTempIndex = imageIndex;
        portrait.LoadProfileImage(imageIndex);
        // An icon's number is its place in profilePicDictionary, so 3 marks "Bullock" as chosen.
        // The whole list is shown anew to move the mark; a number outside the list marks none.
        icons.Show(ProfileIcons.profilePicDictionary.Select((entity, index) => new Icon(
            index, IsChosen: index == imageIndex, IsLocked: EntityUI.Of(entity)?.targetShowProfileLock != null)));
    }

    /// <summary>
    /// Success closes the page. A failure leaves it open and drops the pick for the icon in the
    /// profile.
    /// </summary>
    public void OnSaveProfileImage() => Run(Backend.UpdateProfileIcon(profileTempIndex, Close, reason =>
    {
        SetProfileImage(OwnPlayer.Profile.icon);
        ErrorNotification.Tell(reason);
    }));

    protected override void OnCreated()
    {
        base.OnCreated();
        allProfileEditBtn.Switch(contents);
        inputCustomText.Ended.Add(UpdateProfileCustomText);
        // Enter ends the greeting, and must not save the icon as well.
        inputCustomText.Submitted.Add(static _ => Screens.Current!.Focused = null);
        // Renews the name alone, so an update that arrives while the page is open doesn't undo an
        // unsaved icon or a half-written greeting.
        Listen(TideholdBackEndManager.onProfileUpdate, ShowName);
    }

    protected override void OnOpened()
    {
        allProfileEditBtn.Select(0);
        inputCustomText.Value = OwnPlayer.Profile.customText ?? "";
        SetProfileImage(OwnPlayer.Profile.icon);
        ShowName();
    }

    void ShowName() => playerName.Value = Text.Plain(OwnPlayer.Profile.name ?? "");

    void OnOpenChangeName() => Scene.Find<ProfileNameWindow>()!.OnOpen();

    void Pick(Icon icon)
    {
        // A locked icon leaves profileTempIndex as it was, so a later save sends the last icon
        // that could be picked.
        if (icon.IsLocked) BtnControllerHero.TellLocked();
        else SetProfileImage(icon.Index);
    }

    void UpdateProfileCustomText(string customText)
    {
        // Leaving the input without a change sends nothing. A missing greeting counts as empty,
        // just as OnOpened shows it.
        if (customText == (OwnPlayer.Profile.customText ?? "")) return;
        Run(Backend.UpdateProfileCustomText(customText, static () => FloatingNotice.Show("Greeting saved"), reason =>
        {
            Peer.Log.Warning("Update Custom Text Failed.");
            inputCustomText.Value = OwnPlayer.Profile.customText ?? "";
            ErrorNotification.Tell(reason);
        }));
    }

    sealed record Icon(int Index, bool IsChosen, bool IsLocked);

    sealed class IconChoice : Row<Icon>
    {
        readonly Image profilePic = null!;
        readonly Widget chosen = null!, locked = null!;

        protected override void Show(Icon icon)
        {
            // A locked icon has its picture taken away, so a row that showed one before doesn't
            // keep it under the lock.
            profilePic.Picture = icon.IsLocked ? null : ProfileIcons.GetProfileSprite(icon.Index);
            (chosen.IsShown, locked.IsShown) = (icon.IsChosen, icon.IsLocked);
        }
    }
}
