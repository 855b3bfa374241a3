namespace Tidehold.Services;

/// <summary>The status of a search. Once the ticket is cancelled it leads to no match any more.</summary>
sealed class TicketStatus
{
    public string? MatchID { get; init; }
    public string? Connection { get; init; }
    public string? Pass { get; set; }
    public long? CanceledAt { get; init; }

    public object ToData() => CanceledAt is { } at
        ? new { matchID = (string?)null, connection = (string?)null, canceledAt = DateTimeOffset.FromUnixTimeMilliseconds(at).LocalDateTime }
        : new { matchID = MatchID, connection = Connection, pass = Pass };
}
