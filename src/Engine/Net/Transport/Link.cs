namespace Tidehold.Engine.Net;

/// <summary>One wire between a server and a client. What is sent arrives whole and in order, or the wire closes.</summary>
public abstract class Link
{
    /// <summary>Who speaks over it; nothing until both sides agreed.</summary>
    internal Connection? Connection { get; set; }

    /// <summary>Seconds that a word and its answer take.</summary>
    public abstract double RoundTrip { get; }

    public abstract void Send(ReadOnlySpan<byte> data);
    public abstract void Close();
}
