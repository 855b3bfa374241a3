namespace Tidehold.Engine.Net;

/// <summary>Hears what happens on the wires of a transport.</summary>
public interface ILinkListener
{
    void Opened(Link link);

    /// <param name="data">Valid during the call only.</param>
    void Received(Link link, ArraySegment<byte> data);

    /// <param name="link">Nothing when a wire never came about.</param>
    void Closed(Link? link, string reason);
}
