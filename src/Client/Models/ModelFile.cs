using Tidehold.Client.Models.Shapes;

namespace Tidehold.Client.Models;

/// <summary>A model as a designer writes it, in content/models. The README there explains the keys.</summary>
public sealed record ModelFile(IReadOnlyList<Part> Parts)
{
    /// <summary>Colour ramps from shade to light, beside the shared ones.</summary>
    public Dictionary<string, string[]> Paints { get; init; } = [];

    /// <summary>A joint whose name ends in L makes its twin in R.</summary>
    public Dictionary<string, JointFile> Joints { get; init; } = [];

    public Dictionary<string, PoseFile> Poses { get; init; } = [];

    /// <summary>Named places for effects: the muzzle, the hand, the middle of the body.</summary>
    public Dictionary<string, JointFile> Anchors { get; init; } = [];

    /// <summary>Whether the ground under the model darkens its paint.</summary>
    public bool Ground { get; init; } = true;
}

/// <summary>A place measured from a joint.</summary>
public sealed record JointFile(string On, Vector3 At);

/// <summary>One action of a model.</summary>
public sealed record PoseFile(IReadOnlyList<PoseKeyFile> Keys)
{
    /// <summary>Its duration in seconds, unless an action sets the speed.</summary>
    public float Length { get; init; } = 1;

    public bool Loop { get; init; }

    /// <summary>Joints that turn steadily: degrees a cycle.</summary>
    public Dictionary<string, float> Spin { get; init; } = [];
}

/// <summary>Where joints stand at one moment: pitch, yaw and roll in degrees, then a shift and a scale if there are any.</summary>
public sealed record PoseKeyFile(float At, Dictionary<string, float[]> Joints);
