namespace Tidehold.Model;

/// <summary>Whom a pass identified, and on which ticket. The match is null once it has ended.</summary>
/// <param name="isReturn">He has entered this match before.</param>
public sealed record PassHolder(string userID, string ticketID, string? matchID, bool isReturn = false);
