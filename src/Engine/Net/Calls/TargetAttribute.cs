namespace Tidehold.Engine.Net;

/// <summary>
/// Runs the method on one client. The build writes the public operation that sends it: Target and the method's name, with
/// the receiver before the same parameters; no receiver means the object's owner.
/// </summary>
[AttributeUsage(AttributeTargets.Method, Inherited = false)]
public sealed class TargetAttribute : Attribute
{
    /// <summary>
    /// As <see cref="RpcAttribute.IsKept"/>, for the object's owner alone: what is sent to him, also while he is away, is replayed
    /// when he comes back.
    /// </summary>
    public bool IsKept { get; set; }
}
