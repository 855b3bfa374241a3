/*
 * Packs a position and yaw into seven bytes, or into three to eight as a delta from an earlier
 * pose. Building a pose rounds it to whole steps, and only steps are compared and sent, so
 * rounding errors don't add up over many deltas. The reader must apply a delta to the same pose it
 * was written from.
 */
namespace Tidehold.Engine.Net;

/// <summary>A quantised position and yaw. A small move on the ground is delta-coded in three bytes.</summary>
readonly record struct NetPose(short X, short Y, short Z, byte YawSteps)
{
    // 1/64 of a unit, up to 512 units from the origin.
    const float Steps = 64;
    const float TurnSteps = 256 / 360f;

    [Flags]
    enum Parts : byte
    {
        Near = 1,
        Height = 2,
        Turn = 4,
    }

    /// <summary>
    /// Yaw wraps in the cast to byte: 360 degrees gives 256 steps and so 0, and -90 gives -64 and
    /// so 192, which reads back as 270.
    /// </summary>
    public NetPose(Vector3 position, Quaternion rotation)
        : this(Round(position.X), Round(position.Y), Round(position.Z), (byte)(int)MathF.Round(Turn.YawOf(rotation) * TurnSteps))
    {
    }

    public Vector3 Position => new Vector3(X, Y, Z) / Steps;
    public float Yaw => YawSteps / TurnSteps;

    public void Write(NetWriter writer)
    {
        writer.Write((ushort)X);
        writer.Write((ushort)Y);
        writer.Write((ushort)Z);
        writer.Write(YawSteps);
    }

    public static NetPose Read(NetReader reader) =>
        new((short)reader.ReadUInt16(), (short)reader.ReadUInt16(), (short)reader.ReadUInt16(), reader.ReadByte());

    /// <summary>Writes the delta from a pose that the reader has.</summary>
    public void WriteDelta(NetPose before, NetWriter writer)
    {
        // The differences are ints and can't overflow. Both must lie within -128 to 127 steps,
        // about two units; 130 steps along X alone sends X and Z whole.
        var (x, z) = (X - before.X, Z - before.Z);
        var isNear = x is >= sbyte.MinValue and <= sbyte.MaxValue && z is >= sbyte.MinValue and <= sbyte.MaxValue;
        var parts = (isNear ? Parts.Near : 0) | (Y != before.Y ? Parts.Height : 0) | (YawSteps != before.YawSteps ? Parts.Turn : 0);
        writer.Write((byte)parts);
        if (isNear)
        {
            writer.Write((byte)x);
            writer.Write((byte)z);
        }
        else
        {
            writer.Write((ushort)X);
            writer.Write((ushort)Z);
        }
        if (parts.HasFlag(Parts.Height)) writer.Write((ushort)Y);
        if (parts.HasFlag(Parts.Turn)) writer.Write(YawSteps);
    }

    /// <summary>Applies a delta that <see cref="WriteDelta"/> wrote to this pose.</summary>
    public NetPose ReadDelta(NetReader reader)
    {
        var parts = (Parts)reader.ReadByte();
        var isNear = parts.HasFlag(Parts.Near);
        // The initialisers run as listed, which must stay the order of WriteDelta: X, Z, Y, yaw.
        return new NetPose
        {
            X = isNear ? (short)(X + (sbyte)reader.ReadByte()) : (short)reader.ReadUInt16(),
            Z = isNear ? (short)(Z + (sbyte)reader.ReadByte()) : (short)reader.ReadUInt16(),
            Y = parts.HasFlag(Parts.Height) ? (short)reader.ReadUInt16() : Y,
            YawSteps = parts.HasFlag(Parts.Turn) ? reader.ReadByte() : YawSteps,
        };
    }

    /// <summary>
    /// Clamps beyond the range: 600 units would be 38400 steps and becomes 32767, just under 512
    /// units.
    /// </summary>
    static short Round(float value) => (short)Math.Clamp(MathF.Round(value * Steps), short.MinValue, short.MaxValue);
}
