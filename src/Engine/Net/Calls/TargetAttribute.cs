namespace Tidehold.Engine.Net;

/// <summary>
/// Runs the method on one client. The build writes the public operation that sends it: Target and the method's name, with
/// the receiver before the same parameters; no receiver means the object's owner.
/// </summary>
[AttributeUsage(AttributeTargets.Method, Inherited = false)]
public sealed class TargetAttribute : Attribute;
