namespace Tidehold.Client.Models;

/// <summary>How far a joint has left its rest: a turn, a shift and a scale.</summary>
public readonly record struct JointTurn(Quaternion Turn, Vector3 Shift, float Size = 1)
{
    public static readonly JointTurn None = new(Quaternion.Identity, Vector3.Zero);

    public static JointTurn Mix(in JointTurn from, in JointTurn to, float share) =>
        new(Quaternion.Slerp(from.Turn, to.Turn, share), Vector3.Lerp(from.Shift, to.Shift, share), float.Lerp(from.Size, to.Size, share));
}
