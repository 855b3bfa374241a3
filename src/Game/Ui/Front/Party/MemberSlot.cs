using Tidehold.Engine.Widgets;
using Tidehold.Model;

namespace Tidehold.Game.Ui.Front;

/// <summary>One place of the lobby: a member as the hero of his icon, or a free place.</summary>
sealed class MemberSlot : Row<TDHUserProfile?>
{
    readonly PlayerProfilePortraitManager member = null!;
    readonly AddFriendAndKickManager controls = null!;
    readonly Widget free = null!;

    /// <summary>Switches what depends on who leads and whether the party searches.</summary>
    public void Refresh(string leaderID, bool canLead)
    {
        if (Value == null) return;
        member.Root.Find("leaderZone")!.IsShown = Value.userID == leaderID;
        var isOther = !OwnPlayer.Is(Value.userID);
        controls.OnSetCanAddFriend(BtnControllerMainMenu.instance!.CanAddFriend(Value.userID));
        controls.OnSetCanKickPlayer(canLead && isOther);
        controls.OnSetChangeLeaderBtn(canLead && isOther);
    }

    protected override void Show(TDHUserProfile? profile)
    {
        member.Show(profile);
        member.IsShown = profile != null;
        controls.OnSetOperatorActive(profile != null);
        free.IsShown = profile == null;
    }
}
