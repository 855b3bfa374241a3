namespace Tidehold.Engine.Net;

/// <summary>
/// Runs the method on the server when a client asks for it. The build writes the public operation that asks: Cmd and the
/// method's name, with the same parameters.
/// </summary>
[AttributeUsage(AttributeTargets.Method, Inherited = false)]
public sealed class CommandAttribute : Attribute
{
    /// <summary>Whether only the client that owns the object may ask.</summary>
    public bool RequiresAuthority { get; set; } = true;
}
