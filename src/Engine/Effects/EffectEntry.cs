/*
 * Holds one effect's keys before any defaults; a key left out stays null, which lets the reader's
 * merge take it from the entry that Like names.
 */
namespace Tidehold.Engine.Effects;

/// <summary>An effect as a designer writes it. <see cref="EffectRecipe"/> tells what the keys mean.</summary>
sealed record EffectEntry
{
    public string? Like { get; init; }
    public EffectPlace? Place { get; init; }
    /// <summary>
    /// Above 0, or absent beside Stays; a written 0 overrides a base's life, which a missing key
    /// can't do.
    /// </summary>
    public float? Life { get; init; }
    public bool? Stays { get; init; }
    public bool? One { get; init; }
    public bool? Follows { get; init; }
    public bool? AfterDeath { get; init; }
    public Vector3? Offset { get; init; }
    public float? DrawnAt { get; init; }
    public float? Span { get; init; }
    public string? Paint { get; init; }
    public LayerEntry[]? Layers { get; init; }
    public string? Unit { get; init; }
    public string? Pose { get; init; }
    public float[]? Look { get; init; }
    public float? View { get; init; }
    public string? Note { get; init; }
}
