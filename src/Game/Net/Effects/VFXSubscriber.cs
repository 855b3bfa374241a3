namespace Tidehold.Game.Net;

/// <summary>An effect that is bound to a unit.</summary>
public partial class VFXSubscriber : Component
{
    /// <summary>The effect outlasts its unit's death.</summary>
    public bool ignoreDead;
}
