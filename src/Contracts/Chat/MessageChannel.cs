namespace Tidehold.Model;

/// <summary>Where a chat message is heard.</summary>
public enum MessageChannel
{
    Global = 1,
    Lobby = 2,
    Private = 3,
    /// <summary>Events of parties, from the backend to the client.</summary>
    System = 99,
}
