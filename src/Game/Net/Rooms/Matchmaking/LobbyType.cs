namespace Tidehold.Game.Net;

/// <summary>How many players of a side search together.</summary>
public enum LobbyType
{
    SOLO,
    DUO,
    TEAM,
    UNRANKED,
}
