namespace Tidehold.Engine.Ground;

/// <summary>What a collider is there for.</summary>
public enum ColliderKind
{
    /// <summary>To be found by queries, and to set off triggers.</summary>
    Solid,
    /// <summary>To tell which solid ones come and go; queries find it only when they ask for triggers.</summary>
    Trigger,
    /// <summary>To be held against others, as the area of a blow. Nobody finds it.</summary>
    Probe,
}
