namespace Tidehold.Engine.Net;

/// <summary>Carries bytes between a server and its clients.</summary>
public interface ITransport
{
    /// <summary>Listens for clients of the same protocol version; false when the port is taken.</summary>
    bool Listen(ushort port, uint version);

    /// <summary>Starts connecting; the listener gets the outcome.</summary>
    void Connect(string address, ushort port, uint version);

    /// <summary>Dispatches all pending events to the listener.</summary>
    void Receive(ILinkListener listener);

    /// <summary>Sends all queued data.</summary>
    void Flush();

    /// <summary>Closes every link, and the port.</summary>
    void Stop();
}
