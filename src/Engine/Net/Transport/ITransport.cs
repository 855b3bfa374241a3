namespace Tidehold.Engine.Net;

/// <summary>Carries bytes between a server and its clients.</summary>
public interface ITransport
{
    /// <summary>Waits for clients that speak the same version; false when the port is taken.</summary>
    bool Listen(ushort port, uint version);

    /// <summary>Looks for a server. What comes of it, the listener hears.</summary>
    void Connect(string address, ushort port, uint version);

    /// <summary>Tells the listener everything that happened since the last time.</summary>
    void Receive(ILinkListener listener);

    /// <summary>Sends what was handed over since the last time.</summary>
    void Flush();

    /// <summary>Closes every wire, and the port.</summary>
    void Stop();
}
