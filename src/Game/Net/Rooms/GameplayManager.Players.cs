namespace Tidehold.Game.Net;

/// <summary>Who plays in the match, and with which hero.</summary>
public sealed partial class GameplayManager
{
    /// <summary>Server: the controllers of all heroes in the order in which they were spawned.</summary>
    public List<PlayerControllerTidehold> allPlayers { get; } = [];

    /// <summary>Gives a player who came back his hero, before he sees it. While the match is being built he may have none yet.</summary>
    public void AssignAuthorityBackToPlayerReconnect(PlayerTidehold player)
    {
        if (allPlayers.Find(hero => hero.ownerUserID == player.userID) is not { } controller) return;
        controller.Identity.Owner = player.Owner;
    }
}
