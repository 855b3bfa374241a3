namespace Tidehold.Engine.Net;

/// <summary>
/// Runs the method on every client that sees the object. The build writes the public operation that sends it: Rpc and the
/// method's name, with the same parameters.
/// </summary>
[AttributeUsage(AttributeTargets.Method, Inherited = false)]
public sealed class RpcAttribute : Attribute
{
    /// <summary>
    /// The call carries state, not an event: clients that come to see the object later get the latest one too, or the latest
    /// for each <see cref="KeyAttribute"/>. Mark the call that ends a thing as well as the one that begins it.
    /// </summary>
    public bool IsKept { get; set; }
}
