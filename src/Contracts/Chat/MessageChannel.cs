namespace Tidehold.Model;

/// <summary>Who receives a chat message.</summary>
public enum MessageChannel
{
    Global = 1,
    Lobby = 2,
    Private = 3,
    /// <summary>Events of parties, from the backend to the client.</summary>
    System = 99,
}
