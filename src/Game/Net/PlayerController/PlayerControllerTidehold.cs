using Tidehold.Engine.Net;

namespace Tidehold.Game.Net;

/// <summary>A player's hand on a hero: the commands of its owner and what the server tells about it.</summary>
public sealed partial class PlayerControllerTidehold : NetComponent
{
    [Command]
    void RequestGold() { }

    [Command]
    void RequestSetMiniMap() { }

    [Command(RequiresAuthority = false)]
    void RequestPlayerName() { }

    [Rpc]
    void ReceiveGameTick(int gameTick) { }
}
