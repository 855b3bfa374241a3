/*
 * Show sets a player's picture and makes him wait, dim under the overlay; SetOverlayOnOff with
 * false then gives full colour and the accepted mark. Showing a player again therefore takes back
 * his acceptance on screen.
 */
using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Front;

/// <summary>A player's icon in the match-found prompt, dim until he has accepted.</summary>
sealed class PlayerProfileManager : Row<BasicPlayerInfo>
{
    readonly Image profilePic = null!;
    readonly Widget overlay = null!, accepted = null!;

    public void SetOverlayOnOff(bool isWaiting)
    {
        (overlay.IsShown, accepted.IsShown) = (isWaiting, !isWaiting);
        profilePic.Saturation = isWaiting ? 0.25f : 1;
    }

    protected override void Show(BasicPlayerInfo player)
    {
        profilePic.Picture = ProfileIcons.GetProfileSprite(player.profileIndex);
        SetOverlayOnOff(isWaiting: true);
    }
}
