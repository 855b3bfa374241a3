namespace Tidehold.Client.Models;

/// <summary>A corner of a built model, with all that any shader may want of it.</summary>
public struct ModelVertex
{
    public Vector3 Position;
    public Vector3 Normal;

    /// <summary>The mean of all faces that meet here: the way an outline grows. Zero on leaves, which have none.</summary>
    public Vector3 Outwards;

    public Vector3 Colour;
    public float Glow;
    public float Shine;
    public float Team;
    public float Sway;

    /// <summary>The corner follows two joints; this is the second one's share.</summary>
    public float Share;

    public byte Joint;
    public byte NextJoint;
}
