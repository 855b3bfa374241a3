namespace Tidehold.Engine.Effects;

/// <summary>What decides whether a player sees an effect through the fog.</summary>
public enum EffectSight
{
    /// <summary>The ground it stands on.</summary>
    Place,

    /// <summary>Its host: seen while the host is.</summary>
    Host,

    /// <summary>Always for the host's side, for others like <see cref="Host"/>.</summary>
    Side,

    Always,
}
