using Tidehold.Engine.Widgets;
using Tidehold.Model;

namespace Tidehold.Game.Ui.Front;

/// <summary>A player in a list.</summary>
/// <param name="Presence">Null where the list doesn't show it.</param>
public record ListedPlayer(TDHUserProfile Profile, TDHUserPresenceType? Presence = null)
{
    public string UserID => Profile.userID ?? "";
}

/// <summary>The row of every list of players: icon, name and, where the layout has them, rank and presence. A press opens the profile.</summary>
public class PlayerRow<TPlayer> : Row<TPlayer> where TPlayer : ListedPlayer
{
    const float OfflineOpacity = 0.6f;

    readonly PlayerProfilePortraitManager player = null!;
    readonly PresenceView? presence = null;

    protected override void Show(TPlayer listed)
    {
        player.Show(listed.Profile);
        player.Root.Opacity = listed.Presence == TDHUserPresenceType.Offline ? OfflineOpacity : 1;
        presence?.Show(listed.Presence);
    }

    void OnOpenPlayerProfile() => BtnControllerMainMenu.instance!.OnOpenOtherPlayerProfile(Value.Profile);
}
