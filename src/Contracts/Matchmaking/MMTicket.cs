namespace Tidehold.Model;

/// <summary>A party's place in the queue, and its match once there is one.</summary>
public sealed class MMTicket
{
    public string? ticketMatchmakerID;
    public string? teamName;
    public string? matchID;
    /// <summary>The game server as host:port.</summary>
    public string? connection;
    /// <summary>Identifies the asking player to the game server. It works once.</summary>
    public string? pass;
    /// <summary>The players on the ticket. Sent to game servers only.</summary>
    public List<string>? userIDs;
}
