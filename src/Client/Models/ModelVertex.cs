namespace Tidehold.Client.Models;

/// <summary>A vertex of a built model, with the attributes of all shaders.</summary>
public struct ModelVertex
{
    public Vector3 Position;
    public Vector3 Normal;

    /// <summary>The mean of all faces that meet here: the direction in which the outline is extruded. Zero on leaves, which have none.</summary>
    public Vector3 Outwards;

    public Vector3 Colour;
    public float Glow;
    public float Shine;
    public float Team;
    public float Sway;

    /// <summary>The vertex is skinned to two joints; this is the second one's weight.</summary>
    public float Share;

    public byte Joint;
    public byte NextJoint;
}
