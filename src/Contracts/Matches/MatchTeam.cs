namespace Tidehold.Model;

/// <summary>One side of a match as the matchmaker put it together.</summary>
public sealed class MatchTeam
{
    public string? teamName;
    public List<string>? ticketIDs;
    public List<string>? userIDs;
}
