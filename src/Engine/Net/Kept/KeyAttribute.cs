namespace Tidehold.Engine.Net;

/// <summary>
/// One call is kept for each value of this parameter, as one for each buff id. A call may have three keys: a string, a
/// number or enum, and an object.
/// </summary>
[AttributeUsage(AttributeTargets.Parameter)]
public sealed class KeyAttribute : Attribute;
