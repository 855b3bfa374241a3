namespace Tidehold.Model;

/// <summary>A party's place in the queue, and once there is a match, the way to it.</summary>
public sealed class MMTicket
{
    public string? ticketMatchmakerID;
    public string? teamName;
    public string? matchID;
    /// <summary>The game server as host:port.</summary>
    public string? connection;
    /// <summary>What the player who asks shows the game server.</summary>
    public string? pass;
    /// <summary>Told to game servers only.</summary>
    public List<MMTicketPlayer>? players;
}
