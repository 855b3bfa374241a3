namespace Tidehold.Model;

/// <summary>Whom a pass identified, and on which ticket. The match is null once it has ended.</summary>
public sealed record PassHolder(string userID, string ticketID, string? matchID);
