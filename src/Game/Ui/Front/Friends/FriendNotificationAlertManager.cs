namespace Tidehold.Game.Ui.Front;

/// <summary>Asks for new friends and friend requests every half minute; the menu bar's badge counts the requests.</summary>
public sealed class FriendNotificationAlertManager : Component, IUpdated
{
    const float SecondsBetweenPolls = 30;

    double lastTimeCheck;

    public void Update()
    {
        if (Peer.Clock.Now - lastTimeCheck < SecondsBetweenPolls) return;
        lastTimeCheck = Peer.Clock.Now;
        var menu = BtnControllerMainMenu.instance!;
        Run(menu.LookForNewFriends());
        string[] known = [.. menu.friendRequestToMeListIDs];
        Run(menu.FetchFriendRequests(_ =>
        {
            if (menu.friendRequestToMeListIDs.Except(known).Any()) UiSound.Play(ConstantParameter.SFX_Invitation);
        }));
    }

    protected override void OnCreated() => lastTimeCheck = Peer.Clock.Now;
}
