using Tidehold.Engine.Net;

namespace Tidehold.Game.Net;

/// <summary>Bringing a player back into the match.</summary>
public sealed partial class PlayerControllerTidehold
{
    [Command(RequiresAuthority = false)]
    void RequestReconnectInitialization() { }

    [Target]
    void SendStartInReconnect() { }

    [Target]
    void SendToStartRequestReconnect() { }
}
