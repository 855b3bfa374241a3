namespace Tidehold.Model;

/// <summary>A party: its members, the leader first, and its ticket while it looks for a match.</summary>
public sealed class MMTicketPooling
{
    public string? id;
    public List<string>? userIDs;
    public string? gameMode;
    public string? ticketID;
    public string? ticketMatchmakerID;

    public string GetLeaderUserID() => userIDs is { Count: > 0 } ? userIDs[0] : "";
}
