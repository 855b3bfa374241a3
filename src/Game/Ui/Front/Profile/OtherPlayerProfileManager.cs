/*
 * Opens on the player it is given, loads his profile and stops loading when closed. While it is
 * open, Update shows the add-friend button only as long as he can be added.
 */
using Tidehold.Engine.Widgets;
using Tidehold.Model;

namespace Tidehold.Game.Ui.Front;

/// <summary>The window with any player's profile, which every list of players opens.</summary>
public sealed class OtherPlayerProfileManager() : MenuWindow("front/other-profile"), IUpdated
{
    readonly ProfileView profile = null!;
    Widget addFriendBtn = new();

    public string? userID => profile.Profile.userID;

    public void OnOpenOtherPlayerProfile(TDHUserProfile player)
    {
        Open();
        profile.Load(player);
        // Sets the button for the new player at once, not at the next regular Update.
        Update();
    }

    public void OnAddFriend() => Menu.AddFriend(userID!);

    public void Update()
    {
        if (IsOpen) addFriendBtn.IsShown = Menu.CanAddFriend(userID);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // The button lies in the profile's layout and is found by this field's own name, so
        // renaming the field means renaming the widget there.
        addFriendBtn = profile.Root.Find(nameof(addFriendBtn))!;
    }

    protected override void OnClosed() => profile.StopLoading();
}
