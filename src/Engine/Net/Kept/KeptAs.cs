namespace Tidehold.Engine.Net;

/// <summary>Which earlier call a kept call replaces, and for how many seconds it holds; 0 or less is for ever.</summary>
public readonly record struct KeptAs(CallKey Key, float Lifetime)
{
    public bool IsTimed => Lifetime > 0;
}
