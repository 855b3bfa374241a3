/*
 * Holds the keys of one joint in order of time and blends the two around a given moment. Pose
 * makes a track only for joints that some key names, so there is at least one key, and it passes
 * times from 0 to 1.
 */
namespace Tidehold.Client.Models;

/// <summary>One joint's animation curve in an action, interpolated between the keys that name it.</summary>
sealed class PoseTrack
{
    /// <summary>At a scale of 0 the normals would have no direction.</summary>
    const float SmallestSize = 0.001f;

    readonly record struct Key(float At, Vector3 Degrees, Vector3 Shift, float Size);

    readonly Key[] keys;
    readonly bool loops;

    public PoseTrack(PoseFile pose, string joint)
    {
        loops = pose.Loop;
        keys = [.. pose.Keys.Where(k => k.Joints.ContainsKey(joint)).OrderBy(k => k.At).Select(k => Read(k.At, k.Joints[joint]))];
    }

    public JointTurn At(float time)
    {
        if (keys.Length == 1) return Turn(keys[0].Degrees, keys[0].Shift, keys[0].Size);
        var next = 0;
        while (next < keys.Length && keys[next].At <= time) next++;
        // A loop borrows its neighbour from the cycle before or after: with keys at 0.2 and 0.8,
        // time 0.9 lies between 0.8 and 1.2. Without a loop the end key is held.
        var from = next > 0 ? keys[next - 1] : loops ? keys[^1] with { At = keys[^1].At - 1 } : keys[0];
        var to = next < keys.Length ? keys[next] : loops ? keys[0] with { At = keys[0].At + 1 } : keys[^1];
        var share = to.At - from.At < 1e-5f ? 0 : Ease.SmoothStep(from.At, to.At, time);
        // Degrees are blended, not rotations, so keys of 0 and 360 make a full turn.
        return Turn(Vector3.Lerp(from.Degrees, to.Degrees, share), Vector3.Lerp(from.Shift, to.Shift, share), float.Lerp(from.Size, to.Size, share));
    }

    static JointTurn Turn(Vector3 degrees, Vector3 shift, float size) => new(Turning.FromDegrees(degrees), shift, size);

    static Key Read(float at, float[] numbers) => new(
        at,
        new Vector3(numbers[0], numbers[1], numbers[2]),
        numbers.Length > 3 ? new Vector3(numbers[3], numbers[4], numbers[5]) : Vector3.Zero,
        numbers.Length > 6 ? MathF.Max(numbers[6], SmallestSize) : 1);
}
