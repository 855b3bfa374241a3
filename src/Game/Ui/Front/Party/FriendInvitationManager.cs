using Tidehold.Engine.Widgets;
using Tidehold.Game.Backend;
using Tidehold.Model;

namespace Tidehold.Game.Ui.Front;

/// <summary>
/// The popup with a friend's invitation into his party. A newer invitation takes the older one's place. It comes up over
/// whatever the player does, so no key presses it.
/// </summary>
public sealed class FriendInvitationManager : Component
{
    readonly PlayerProfilePortraitManager inviter = null!;
    readonly Text invitationTxt = null!;
    Widget popup = new();
    InvitationData? invitation;

    static TideholdBackEndManager Backend => TideholdBackEndManager.instance!;

    public void Initialize(InvitationData data)
    {
        if (MissedNews.IsAway || data.invitedProfile == null || data.poolID == Backend.CurrentPoolingID) return;
        invitation = data;
        var mode = TeamModes.Of(data.poolData.gameMode);
        inviter.Show(data.invitedProfile);
        invitationTxt.Value = $"Invited you to join a {mode} match, {mode.Size()} against {mode.Size()}.";
        // Hidden first: another's invitation must not be taken for the one that was there.
        popup.IsShown = false;
        popup.IsShown = true;
        UiSound.Play(ConstantParameter.SFX_Invitation);
    }

    protected override void OnCreated()
    {
        popup = Screens.Current!.Prepare("front/invitation", this);
        Listen(Backend.onInvited, Initialize);
        Listen(TideholdNetworkManager.instance.road.OnMatchFound, _ => popup.IsShown = false);
    }

    void OnAccept()
    {
        popup.IsShown = false;
        BtnControllerRankModeSelection.instance!.Join(invitation!.poolID);
    }

    void OnReject() => Decline($"{OwnPlayer.Profile.name} denied your invitation.");

    void OnClose() => Decline("Sorry. I am not available right now. Try to send me invitation later~");

    void Decline(string answer)
    {
        popup.IsShown = false;
        Backend.Run(Backend.OnSendMessage(MessageChannel.Private, invitation!.invitedProfile!.userID, answer));
    }
}
