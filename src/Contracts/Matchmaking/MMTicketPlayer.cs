namespace Tidehold.Model;

/// <summary>One of the players on a ticket, and the pass by which a game server knows him.</summary>
public sealed class MMTicketPlayer
{
    public string? userID;
    public string? pass;
}
