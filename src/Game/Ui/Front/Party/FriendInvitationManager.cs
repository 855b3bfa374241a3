using Tidehold.Engine.Widgets;
using Tidehold.Game.Backend;
using Tidehold.Model;

namespace Tidehold.Game.Ui.Front;

/// <summary>The popup with a friend's invitation into his party. A newer invitation takes the older one's place.</summary>
public sealed class FriendInvitationManager : Component
{
    /// <summary>The gold buttons behind the popup, which are plain while Enter means Join.</summary>
    readonly List<(Button Button, ButtonLook Look, bool ShowsKey)> dimmed = [];

    readonly PlayerProfilePortraitManager inviter = null!;
    readonly Text invitationTxt = null!;
    Widget popup = new();
    InvitationData? invitation;

    static TideholdBackEndManager Backend => TideholdBackEndManager.instance!;

    public void Initialize(InvitationData data)
    {
        if (Backend.IsInMatch || data.invitedProfile == null || data.poolID == Backend.CurrentPoolingID) return;
        invitation = data;
        var mode = TeamModes.Of(data.poolData.gameMode);
        inviter.Show(data.invitedProfile);
        invitationTxt.Value = $"Invited you to join a {mode} match, {mode.Size()} against {mode.Size()}.";
        popup.IsShown = true;
        DimGoldButtons();
        UiSound.Play(ConstantParameter.SFX_Invitation);
    }

    protected override void OnCreated()
    {
        popup = Screens.Current!.Prepare("front/invitation", this);
        Listen(Backend.onInvited, Initialize);
        Listen(TideholdNetworkManager.instance.road.OnMatchFound, _ => Hide());
    }

    void OnAccept()
    {
        var poolID = invitation!.poolID;
        Hide();
        BtnControllerRankModeSelection.instance!.Join(poolID);
    }

    void OnReject() => Decline($"{OwnPlayer.Profile.name} denied your invitation.");

    void OnClose() => Decline("Sorry. I am not available right now. Try to send me invitation later~");

    void Decline(string answer)
    {
        Hide();
        Backend.Run(Backend.OnSendMessage(MessageChannel.Private, invitation!.invitedProfile!.userID, answer));
    }

    void Hide()
    {
        popup.IsShown = false;
        foreach (var (button, look, showsKey) in dimmed) Dress(button, look, showsKey);
        dimmed.Clear();
    }

    void DimGoldButtons()
    {
        var screens = Screens.Current!;
        ButtonLook?[] gold = [screens.Store.ButtonLook("gold"), screens.Store.ButtonLook("goldLarge")];
        var behind = screens.Open.Where(static screen => screen.Layer is ScreenLayer.Page or ScreenLayer.Window);
        foreach (var button in behind.SelectMany(ButtonsIn).Where(button => gold.Contains(button.Look)))
        {
            dimmed.Add((button, button.Look!, button.Find("key") is { IsShown: true }));
            Dress(button, screens.Store.ButtonLook("button"), showsKey: false);
        }
    }

    static IEnumerable<Button> ButtonsIn(Widget widget) => widget is Button button ? [button] : widget.Children.SelectMany(ButtonsIn);

    static void Dress(Button button, ButtonLook look, bool showsKey)
    {
        button.Look = look;
        button.Find("key")?.IsShown = showsKey;
    }
}
