/*
 * Carries a layer's keys to the reader, nullable so that a missing one can come from the shared
 * layer that Use names, and after that from a default. Of the seven keys from Sprite to Mesh,
 * exactly one must be set once that merge is done. A new key needs a nullable property here and a
 * line in the reader that hands it to EffectLayer.
 */
namespace Tidehold.Engine.Effects;

/// <summary>A layer as a designer writes it. <see cref="EffectLayer"/> tells what the keys mean.</summary>
sealed record LayerEntry
{
    public string? Use { get; init; }
    public string? Part { get; init; }

    public string? Sprite { get; init; }
    public string? Sign { get; init; }
    /// <summary>
    /// Both marks the layer as a light and gives its radius, so Size isn't read for lights.
    /// </summary>
    public Curve? Light { get; init; }
    public string? Ribbon { get; init; }
    public string? Trail { get; init; }
    public string? Beam { get; init; }
    public string? Mesh { get; init; }

    public float? At { get; init; }
    public float? For { get; init; }
    public int? Count { get; init; }
    public float? Run { get; init; }
    /// <summary>
    /// Its presence turns a burst into a stream, which changes the defaults of Count, For and
    /// Rides.
    /// </summary>
    public float? Rate { get; init; }
    public float? Until { get; init; }
    public float? Vary { get; init; }

    public PaintNames? Paint { get; init; }
    public Curve? Size { get; init; }
    public float? Tall { get; init; }
    public Curve? Alpha { get; init; }
    public Curve? Melt { get; init; }
    public float? Cover { get; init; }
    public float? Flicker { get; init; }

    public SpawnShape? Spawn { get; init; }
    public Vector3? Off { get; init; }
    public float? Out { get; init; }
    public float? Up { get; init; }
    public float? Ahead { get; init; }
    public float? Rand { get; init; }
    public float? Fall { get; init; }
    public float? Drag { get; init; }
    public Curve? Lift { get; init; }
    public Curve? Slide { get; init; }
    public float? Orbit { get; init; }

    public StartTurn? Turn { get; init; }
    public float? Spin { get; init; }
    public bool? Along { get; init; }
    public bool? Rides { get; init; }
    public bool? Steady { get; init; }
    public bool? Face { get; init; }
    public bool? Level { get; init; }
    public bool? Mirror { get; init; }

    public Curve? Arc { get; init; }
    public Curve? R { get; init; }
    public Curve? Y { get; init; }
    /// <summary>
    /// [20] is pitch alone, [20, 5] is pitch and roll; a list of another length gives no tilt.
    /// </summary>
    public float[]? Tilt { get; init; }
    public Curve? Line { get; init; }
    public Curve? Wide { get; init; }
    public bool? Stand { get; init; }
    public float? Sweep { get; init; }
    public float? Tail { get; init; }
    public int? Tiles { get; init; }
    public float? Sag { get; init; }
    public float? Keep { get; init; }
}
