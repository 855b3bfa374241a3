namespace Tidehold.Engine.Ground;

/// <summary>What a collider is there for.</summary>
public enum ColliderKind
{
    /// <summary>To be found by queries, and to set off triggers.</summary>
    Solid,
    /// <summary>To report solid colliders that enter and leave; queries find it only when they ask for triggers.</summary>
    Trigger,
    /// <summary>To be tested against others, as a hit area. Queries never return it.</summary>
    Probe,
}
