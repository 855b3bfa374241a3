namespace Tidehold.Game.Ui.Front;

/// <summary>Asks for new friends and friend requests every half minute, and sooner while the friends' panel is open; the menu bar's badge counts the requests.</summary>
public sealed class FriendNotificationAlertManager : Component, IUpdated
{
    const float SecondsBetweenPolls = 30, SecondsWhilePanelIsOpen = 3;

    MainMenuFriendOverlayManager panel = null!;
    double lastTimeCheck;

    public void Update()
    {
        if (Peer.Clock.Now - lastTimeCheck < (panel.IsOpen ? SecondsWhilePanelIsOpen : SecondsBetweenPolls)) return;
        lastTimeCheck = Peer.Clock.Now;
        var menu = BtnControllerMainMenu.instance!;
        Run(menu.LookForNewFriends());
        string[] known = [.. menu.friendRequestToMeListIDs];
        Run(menu.FetchFriendRequests(_ =>
        {
            if (!menu.friendRequestToMeListIDs.Except(known).Any()) return;
            UiSound.Play(ConstantParameter.SFX_Invitation);
            panel.OnAsked();
        }));
    }

    protected override void OnCreated() => (panel, lastTimeCheck) = (Scene.Find<MainMenuFriendOverlayManager>()!, Peer.Clock.Now);
}
