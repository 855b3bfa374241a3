using Tidehold.Engine.Views;

namespace Tidehold.Engine.Effects;

/// <summary>
/// One particle emitter, ready to play. Curves run over a particle's life, positions are [left, up, ahead]
/// from the host, angles are degrees, lengths units, times seconds.
/// </summary>
public sealed class EffectLayer
{
    public required LayerKind Kind { get; init; }

    /// <summary>The child object that shows, hides and shifts this layer, if game code looks for one.</summary>
    public string? Part { get; init; }

    // The look.

    /// <summary>Its shape, or one for each <see cref="ViewSide"/>; none for a mesh.</summary>
    public required AtlasRegion[] Shapes { get; init; }

    public string? Mesh { get; init; }

    /// <summary>One paint, or several that follow each other.</summary>
    public required EffectPaint[] Paints { get; init; }

    /// <summary>Takes the side's colour in place of <see cref="Paints"/>.</summary>
    public bool PaintedBySide { get; init; }

    /// <summary>Width; of signs and lights the radius, of meshes the scale.</summary>
    public required Curve Size { get; init; }

    /// <summary>Height for a width of 1.</summary>
    public float Tall { get; init; }

    public required Curve Alpha { get; init; }

    /// <summary>The fraction that has dissolved.</summary>
    public required Curve Melt { get; init; }

    /// <summary>0 is additive, 1 is alpha-blended.</summary>
    public float Cover { get; init; }

    /// <summary>How often a second its picture turns over, as lightning does.</summary>
    public float Flicker { get; init; }

    // The particles.

    public float At { get; init; }

    /// <summary>How long a particle lives.</summary>
    public float For { get; init; }

    /// <summary>Its particles begin again when their life is over, as long as the effect stays.</summary>
    public bool Loops { get; init; }

    /// <summary>So many particles at once, at <see cref="At"/>.</summary>
    public int Count { get; init; }

    /// <summary>Seconds in which these particles begin one after the other, in the order in which they stand.</summary>
    public float Run { get; init; }

    /// <summary>So many particles a second, from <see cref="At"/> to <see cref="Until"/>.</summary>
    public float Rate { get; init; }

    public float Until { get; init; }

    /// <summary>The random share of size, speed and life.</summary>
    public float Vary { get; init; }

    public SpawnShape Spawn { get; init; }

    public Vector3 Off { get; init; }

    /// <summary>Its particles are in the host's local space; others stay in world space.</summary>
    public bool Rides { get; init; }

    /// <summary><see cref="Off"/> is in view space: left, up and towards the player, however the host turns.</summary>
    public bool Steady { get; init; }

    // Motion.

    /// <summary>Speeds: away from the middle, up, ahead, and anywhere.</summary>
    public float Out { get; init; }

    public float Up { get; init; }

    public float Ahead { get; init; }

    public float Rand { get; init; }

    public float Fall { get; init; }

    public float Drag { get; init; }

    public required Curve Lift { get; init; }

    public required Curve Slide { get; init; }

    /// <summary>Degrees a second around the host.</summary>
    public float Orbit { get; init; }

    // Orientation.

    public StartTurn Turn { get; init; }

    public float Spin { get; init; }

    /// <summary>Points where it flies.</summary>
    public bool Along { get; init; }

    /// <summary>A sign that turns with the host.</summary>
    public bool Face { get; init; }

    /// <summary>A sprite that leans as the host faces.</summary>
    public bool Level { get; init; }

    public bool Mirror { get; init; }

    /// <summary>Degrees forward and sideways: of a mesh, of a ribbon's whole sweep.</summary>
    public Vector2 Tilt { get; init; }

    // Ribbons, trails and beams.

    /// <summary>The sweep of a ribbon around the host, in degrees from ahead, with its radius and height on the way.</summary>
    public required Curve Arc { get; init; }

    public required Curve Radius { get; init; }

    public required Curve Height { get; init; }

    /// <summary>A straight ribbon instead, from here to there along the host's facing.</summary>
    public Curve? Line { get; init; }

    public required Curve Wide { get; init; }

    /// <summary>A ribbon that stands like a fence; others lie like a blade's cut.</summary>
    public bool Stand { get; init; }

    /// <summary>The fraction of its life that a ribbon's sweep takes.</summary>
    public float Sweep { get; init; }

    /// <summary>The fraction of the sweep that stays visible behind its head.</summary>
    public float Tail { get; init; }

    public int Tiles { get; init; }

    /// <summary>How far the middle of a beam stands above the straight line.</summary>
    public float Sag { get; init; }

    /// <summary>The lifetime of a trail's points.</summary>
    public float Keep { get; init; }

    public bool LiesOnGround => Kind is LayerKind.Sign or LayerKind.Light;
}
