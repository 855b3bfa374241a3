namespace Tidehold.Game.Ui.Front;

/// <summary>Asks for new friend requests every half minute; the menu bar's badge counts them.</summary>
public sealed class FriendNotificationAlertManager : Component, IUpdated
{
    const float SecondsBetweenPolls = 30;

    double lastTimeCheck;

    public void Update()
    {
        if (Peer.Clock.Now - lastTimeCheck < SecondsBetweenPolls) return;
        lastTimeCheck = Peer.Clock.Now;
        var menu = BtnControllerMainMenu.instance!;
        string[] known = [.. menu.friendRequestToMeListIDs];
        Run(menu.FetchFriendRequests(_ =>
        {
            if (menu.friendRequestToMeListIDs.Except(known).Any()) UiSound.Play(ConstantParameter.SFX_Invitation);
        }));
    }

    protected override void OnCreated() => lastTimeCheck = Peer.Clock.Now;
}
