namespace Tidehold.Game.Net;

/// <summary>How far a peer has come with its connection.</summary>
public enum NetworkStatus
{
    Connecting,
    Connected,
    Host,
}
