using System.Text.Json.Serialization;

namespace Tidehold.Game.Net;

/// <summary>What a server allows to players who come without the matchmaker.</summary>
public sealed record RoomSettings
{
    /// <summary>Players may ask for a match without a ticket.</summary>
    public bool Ticketless { get; init; }

    /// <summary>How many players a side has in matches without tickets: 1, 3 or 5.</summary>
    public int TeamSize { get; init; } = 5;

    [JsonIgnore]
    public LobbyType TeamType => TeamSize switch
    {
        1 => LobbyType.SOLO,
        3 => LobbyType.DUO,
        5 => LobbyType.TEAM,
        _ => throw new InvalidDataException($"a side can't have {TeamSize} players, only 1, 3 or 5"),
    };

    /// <summary>Anybody may watch a running match.</summary>
    public bool Observers { get; init; }
}
