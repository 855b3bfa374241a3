namespace Tidehold.Game.Net;

/// <summary>The side that a player of a new match joins: the first team plays Blue.</summary>
public enum TeamType
{
    FirstTeam,
    SecondTeam,
}
