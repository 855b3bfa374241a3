using Tidehold.Game.Backend;
using Tidehold.Model;

namespace Tidehold.Game.Ui.Front;

/// <summary>The player who is logged in, as the screens ask for him.</summary>
static class OwnPlayer
{
    /// <summary>An empty profile until his own was fetched.</summary>
    public static TDHUserProfile Profile => TideholdBackEndManager.myUserProfile ?? new TDHUserProfile();

    public static string ID => TideholdBackEndManager.myUserProfile?.userID ?? "";

    public static bool Is(string? userID) => userID == TideholdBackEndManager.myUserProfile?.userID;
}
