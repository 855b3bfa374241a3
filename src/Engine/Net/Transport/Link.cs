namespace Tidehold.Engine.Net;

/// <summary>One reliable, ordered link between a server and a client.</summary>
public abstract class Link
{
    /// <summary>Its connection; null until the handshake is done.</summary>
    internal Connection? Connection { get; set; }

    /// <summary>The round-trip time in seconds.</summary>
    public abstract double RoundTrip { get; }

    public abstract void Send(ReadOnlySpan<byte> data);
    public abstract void Close();
}
