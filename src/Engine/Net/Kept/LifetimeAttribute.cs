namespace Tidehold.Engine.Net;

/// <summary>The call is kept for this many seconds, and a replay delivers what is left of them. 0 or less means for ever.</summary>
[AttributeUsage(AttributeTargets.Parameter)]
public sealed class LifetimeAttribute : Attribute;
