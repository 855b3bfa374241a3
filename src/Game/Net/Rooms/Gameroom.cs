namespace Tidehold.Game.Net;

/// <summary>One match on the server.</summary>
public sealed class Gameroom(string id)
{
    public string gameroomID { get; } = id;

    /// <summary>There from the moment that the room's scene has loaded.</summary>
    public GameplayManager? gameplayManager;
}
