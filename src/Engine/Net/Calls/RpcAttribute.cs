namespace Tidehold.Engine.Net;

/// <summary>
/// Runs the method on every client that sees the object. The build writes the public operation that sends it: Rpc and the
/// method's name, with the same parameters.
/// </summary>
[AttributeUsage(AttributeTargets.Method, Inherited = false)]
public sealed class RpcAttribute : Attribute
{
    /// <summary>Whether clients that come to see the object later get the latest such call too, as they must for its set-up.</summary>
    public bool IsKept { get; set; }
}
