using System.Buffers.Binary;
using System.Net;
using LiteNetLib;
using LiteNetLib.Layers;

namespace Tidehold.Engine.Net;

/// <summary>
/// Drops pieces of long messages from strangers. The library keeps the pieces of unfinished ones, thousands for each link,
/// and nobody needs a long message to say who he is.
/// </summary>
sealed class PieceSieve(Predicate<LiteNetPeer> isStranger) : PacketLayerBase(extraPacketSizeForLayer: 0)
{
    const byte PieceFlag = 0x80, KindBits = 0x1F, Merged = 13;

    public override void ProcessInboundPacket(ref IPEndPoint endPoint, ref byte[] data, ref int length)
    {
        if (endPoint is LiteNetPeer peer && isStranger(peer) && HoldsPiece(data.AsSpan(0, length))) length = 0;
    }

    public override void ProcessOutBoundPacket(ref IPEndPoint endPoint, ref byte[] data, ref int offset, ref int length) { }

    static bool HoldsPiece(ReadOnlySpan<byte> packet)
    {
        if (packet.IsEmpty) return false;
        if ((packet[0] & PieceFlag) != 0) return true;
        if ((packet[0] & KindBits) != Merged) return false;
        // Others follow, each after its length.
        for (packet = packet[1..]; packet.Length > sizeof(ushort);)
        {
            var length = Math.Min(BinaryPrimitives.ReadUInt16LittleEndian(packet), packet.Length - sizeof(ushort));
            if (HoldsPiece(packet.Slice(sizeof(ushort), length))) return true;
            packet = packet[(sizeof(ushort) + length)..];
        }
        return false;
    }
}
