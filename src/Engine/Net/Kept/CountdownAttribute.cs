namespace Tidehold.Engine.Net;

/// <summary>The parameter of a kept call runs down: a replay delivers what is left of it, at least 0. Negative values stay.</summary>
/// <param name="perSecond">How much of it passes in a second.</param>
[AttributeUsage(AttributeTargets.Parameter)]
public sealed class CountdownAttribute(float perSecond) : Attribute
{
    public float PerSecond { get; } = perSecond;
}
