namespace Tidehold.Engine.Net;

/// <summary>A call as it was last sent, for clients that come to see its object later.</summary>
sealed class KeptCall(NetObject target, RemoteCall call)
{
    readonly NetWriter message = new(capacity: 32);

    public NetObject Target { get; } = target;
    public RemoteCall Call { get; } = call;
    public ReadOnlySpan<byte> Message => message.Written;

    /// <summary>Its place among all kept calls of the server.</summary>
    public long Order { get; private set; }

    public double SentAt { get; private set; }
    public double ExpiresAt { get; private set; }

    public void Replace(ReadOnlySpan<byte> newer, long order, double now, float lifetime)
    {
        message.Clear();
        message.Write(newer);
        (Order, SentAt, ExpiresAt) = (order, now, lifetime > 0 ? now + lifetime : double.PositiveInfinity);
    }
}
