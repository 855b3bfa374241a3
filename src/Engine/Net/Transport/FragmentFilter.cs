using System.Buffers.Binary;
using System.Net;
using LiteNetLib;
using LiteNetLib.Layers;

namespace Tidehold.Engine.Net;

/// <summary>
/// Drops fragments of long messages from clients that aren't admitted yet. The library keeps those of unfinished messages,
/// thousands for each link, and nobody needs a long message to log in.
/// </summary>
sealed class FragmentFilter(Predicate<LiteNetPeer> isUnadmitted) : PacketLayerBase(extraPacketSizeForLayer: 0)
{
    /// <summary>In the first byte of the library's packets.</summary>
    const byte FragmentFlag = 0x80, KindBits = 0x1F, Merged = 13;

    public override void ProcessInboundPacket(ref IPEndPoint endPoint, ref byte[] data, ref int length)
    {
        if (endPoint is LiteNetPeer peer && isUnadmitted(peer) && HasFragment(data.AsSpan(0, length))) length = 0;
    }

    public override void ProcessOutBoundPacket(ref IPEndPoint endPoint, ref byte[] data, ref int offset, ref int length) { }

    static bool HasFragment(ReadOnlySpan<byte> packet)
    {
        if (packet.IsEmpty) return false;
        if ((packet[0] & FragmentFlag) != 0) return true;
        if ((packet[0] & KindBits) != Merged) return false;
        // It consists of other packets, each after its length.
        for (packet = packet[1..]; packet.Length > sizeof(ushort);)
        {
            var length = Math.Min(BinaryPrimitives.ReadUInt16LittleEndian(packet), packet.Length - sizeof(ushort));
            if (HasFragment(packet.Slice(sizeof(ushort), length))) return true;
            packet = packet[(sizeof(ushort) + length)..];
        }
        return false;
    }
}
