namespace Tidehold.Engine.Net;

/// <summary>The latest call of one kind as it was sent, for clients that come to see its object later.</summary>
sealed class KeptCall(RemoteCall call)
{
    readonly NetWriter message = new(capacity: 32);

    public RemoteCall Call { get; } = call;
    public ReadOnlySpan<byte> Message => message.Written;

    public void Replace(ReadOnlySpan<byte> newer)
    {
        message.Clear();
        message.Write(newer);
    }
}
