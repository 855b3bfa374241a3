namespace Tidehold.Engine.Net;

/// <summary>One reliable, ordered link between a server and a client.</summary>
public abstract class Link
{
    /// <summary>Its connection; null until the handshake is done.</summary>
    internal Connection? Connection { get; set; }

    /// <summary>The round-trip time in seconds.</summary>
    public abstract double RoundTrip { get; }

    /// <summary>Seconds since anything came from the other side.</summary>
    public virtual double Silence => 0;

    /// <summary>About how many bytes were sent and are not acknowledged yet.</summary>
    public virtual int Backlog => 0;

    /// <summary>Server: the other side has been let into the game, and no longer counts among those that wait.</summary>
    public virtual void Admit() { }

    public abstract void Send(ReadOnlySpan<byte> data);

    /// <param name="reason">Reaches the other side's listener.</param>
    public abstract void Close(string? reason = null);
}
