namespace Tidehold.Client.Models;

/// <summary>One action of a model, from 0 to 1.</summary>
public sealed class Pose
{
    readonly PoseTrack?[] tracks;
    readonly float[] spins;

    internal Pose(PoseFile file, Skeleton skeleton)
    {
        Length = file.Length;
        Loops = file.Loop;
        tracks = new PoseTrack?[skeleton.Joints.Count];
        spins = new float[skeleton.Joints.Count];
        foreach (var joint in file.Keys.SelectMany(k => k.Joints.Keys).Distinct())
            tracks[skeleton.Find(joint)] = new PoseTrack(file, joint);
        foreach (var (joint, degrees) in file.Spin) spins[skeleton.Find(joint)] = degrees;
    }

    /// <summary>Its duration in seconds, unless an action sets the speed.</summary>
    public float Length { get; }

    public bool Loops { get; }

    /// <summary>Where every joint stands at a moment of the action.</summary>
    public void At(float time, Span<JointTurn> joints)
    {
        time = Loops ? time - MathF.Floor(time) : Math.Clamp(time, 0, 1);
        for (var i = 0; i < joints.Length; i++)
        {
            var turn = tracks[i]?.At(time) ?? JointTurn.None;
            joints[i] = spins[i] == 0 ? turn : turn with { Turn = turn.Turn * Turning.FromDegrees(new Vector3(0, spins[i] * time, 0)) };
        }
    }
}
