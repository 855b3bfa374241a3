namespace Tidehold.Engine.Net;

/// <summary>A call as it was last sent, for clients that come to see its object later. Instances are pooled.</summary>
sealed class KeptCall
{
    readonly NetWriter message = new(capacity: 32);
    KeptAs terms;
    double expiresAt;

    public RemoteCall Call { get; private set; } = null!;
    public ReadOnlySpan<byte> Message => message.Written;

    /// <summary>Its place among all kept calls of the server.</summary>
    public long Order { get; private set; }

    public double SentAt { get; private set; }

    /// <summary>What ends by itself doesn't replace what lasts, which is still there afterwards.</summary>
    public bool IsReplacedBy(RemoteCall call, KeptAs newer) => call == Call && newer.Key == terms.Key && newer.IsTimed == terms.IsTimed;

    public bool HasExpired(double now) => expiresAt <= now || terms.Key.Object is { IsRemoved: true };

    public void Set(RemoteCall call, KeptAs terms, ReadOnlySpan<byte> bytes, long order, double now)
    {
        message.Clear();
        message.Write(bytes);
        (Call, this.terms, Order, SentAt) = (call, terms, order, now);
        expiresAt = terms.IsTimed ? now + terms.Lifetime : double.PositiveInfinity;
    }

    /// <summary>Lets go of the key's object, which would keep its whole scene in memory.</summary>
    public void Release() => terms = default;
}
