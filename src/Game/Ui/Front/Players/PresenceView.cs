using Tidehold.Engine.Widgets;
using Tidehold.Game.Backend;
using Tidehold.Model;

namespace Tidehold.Game.Ui.Front;

/// <summary>Online, in a match or offline, each with its sign and colour.</summary>
public sealed class PresenceView : View
{
    readonly Widget onlineStatus = null!, ingameStatus = null!, offlineStatus = null!;

    /// <summary>A player whose presence can't be fetched counts as offline.</summary>
    public static IEnumerator<Wait> Fetch(string userID, Action<TDHUserPresenceType?> callback) =>
        TideholdBackEndManager.instance!.GetUserPresence(userID, reply => callback(reply.userPresence?.presence ?? TDHUserPresenceType.Offline));

    /// <param name="presence">Null, or an unknown value, shows nothing.</param>
    public void Show(TDHUserPresenceType? presence)
    {
        onlineStatus.IsShown = presence == TDHUserPresenceType.Online;
        ingameStatus.IsShown = presence == TDHUserPresenceType.Playing;
        offlineStatus.IsShown = presence == TDHUserPresenceType.Offline;
    }
}
