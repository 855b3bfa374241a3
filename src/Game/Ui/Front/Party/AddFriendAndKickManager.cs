/*
 * Leaves the decision of who may do what to its caller, which switches the three buttons one by
 * one or the whole view at once.
 */
using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Front;

/// <summary>The controls under a member of the party.</summary>
public sealed class AddFriendAndKickManager : View
{
    readonly Widget addFriendBtn = null!, kickBtn = null!, changeLeaderBtn = null!;

    public void OnSetOperatorActive(bool value) => IsShown = value;

    public void OnSetCanAddFriend(bool value) => addFriendBtn.IsShown = value;

    public void OnSetCanKickPlayer(bool value) => kickBtn.IsShown = value;

    public void OnSetChangeLeaderBtn(bool value) => changeLeaderBtn.IsShown = value;
}
