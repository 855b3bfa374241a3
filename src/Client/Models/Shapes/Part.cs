using System.Text.Json.Serialization;

namespace Tidehold.Client.Models.Shapes;

/// <summary>One shape of a model, with the paint on it. Each kind adds its own measures.</summary>
[JsonPolymorphic(TypeDiscriminatorPropertyName = "shape")]
[JsonDerivedType(typeof(Box), "box")]
[JsonDerivedType(typeof(Lathe), "lathe")]
[JsonDerivedType(typeof(Ball), "ball")]
[JsonDerivedType(typeof(Tube), "tube")]
[JsonDerivedType(typeof(Plate), "plate")]
[JsonDerivedType(typeof(Leaves), "leaves")]
[JsonDerivedType(typeof(Blades), "blades")]
public abstract record Part
{
    public string Joint { get; init; } = "root";
    public required string Paint { get; init; }

    /// <summary>Where on the ramp the shape starts and ends.</summary>
    public float[] Tone { get; init; } = [0.35f, 0.7f];

    public float Scale { get; init; } = 1;
    public Vector3 Turn { get; init; }
    public Vector3 At { get; init; }

    /// <summary>Also makes the twin on the other side.</summary>
    public bool Mirror { get; init; }

    public float Glow { get; init; }
    public float Shine { get; init; }

    /// <summary>How much the side's colour covers the paint.</summary>
    public float Team { get; init; }

    /// <summary>How far wind moves the shape's end.</summary>
    public float Sway { get; init; }

    /// <summary>Faces that meet at a smaller angle are lit as one.</summary>
    public float Smooth { get; init; } = 52;

    /// <summary>How far vertices are displaced at random, for stones.</summary>
    public float Jitter { get; init; }

    /// <summary>How much nearby things darken the paint.</summary>
    public float Shade { get; init; } = 1;

    /// <summary>What grows or lies on faces that look up.</summary>
    public TopPaint? Top { get; init; }

    /// <summary>The joints along a shape that bends.</summary>
    [JsonIgnore]
    public virtual string[] Chain => [Joint];

    internal abstract Surface Build(Detail detail);
}

/// <summary>Moss, snow or sand on faces that look up at least as much as <paramref name="From"/>.</summary>
public sealed record TopPaint(string Paint, float From)
{
    public float Amount { get; init; } = 1;
}
