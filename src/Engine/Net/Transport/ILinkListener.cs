namespace Tidehold.Engine.Net;

/// <summary>Receives a transport's events.</summary>
public interface ILinkListener
{
    void Opened(Link link);

    /// <param name="data">Valid during the call only.</param>
    void Received(Link link, ArraySegment<byte> data);

    /// <param name="link">Null when the connection attempt failed.</param>
    void Closed(Link? link, string reason);
}
