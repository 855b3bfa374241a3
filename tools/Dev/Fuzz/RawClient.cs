/*
 * Speaks the framed message format straight over a transport, so that any bytes can be sent to the
 * server. Poll drives it and has to be called again and again: it lets the transport report to
 * Opened, Closed and Received, and connects when there is no link. Ready and Call only build
 * bytes, which the caller then gives to Send.
 */
using Tidehold.Engine.Net;

namespace Tidehold.Dev.Fuzz;

/// <summary>A connection without a game behind it: it sends any bytes, and of all it receives it reads only its pass.</summary>
sealed class RawClient(ITransport transport, Network server) : ILinkListener
{
    readonly NetWriter body = new(), packet = new();
    readonly ZeroPacking packing = new();
    readonly NetReader reader = new(static _ => null), message = new(static _ => null);
    Link? link;
    /// <summary>
    /// Keeps Poll from starting a second connection while one is pending. Closed clears it too, so
    /// the Poll after a failed attempt tries again.
    /// </summary>
    bool isConnecting;

    public string? Pass { get; private set; }
    public bool IsConnected => link != null;

    /// <summary>Reads what has come, and connects again when it was thrown out.</summary>
    public void Poll()
    {
        transport.Receive(this);
        if (link != null || isConnecting) return;
        isConnecting = true;
        transport.Connect("memory", server.Port, server.Calls.Version);
    }

    public byte[] Ready(string? pass)
    {
        body.Clear();
        body.Write(pass);
        return Frame(MessageKind.Ready, body.Written);
    }

    public byte[] Call(uint netId, byte component, int hash, ReadOnlySpan<byte> payload)
    {
        body.Clear();
        body.Write(netId);
        body.Write(component);
        body.Write(hash);
        // The length goes out one higher, with 0 for an empty payload: five bytes are announced as
        // 6.
        body.Write(payload.Length == 0 ? 0 : payload.Length + 1);
        body.Write(payload);
        return Frame(MessageKind.Call, body.Written);
    }

    /// <summary>
    /// Without a link the bytes are dropped silently.
    /// </summary>
    public void Send(byte[] bytes) => link?.Send(bytes);

    public void Opened(Link opened) => (link, isConnecting) = (opened, false);

    public void Closed(Link? closed, string reason) => (link, isConnecting) = (null, false);

    public void Received(Link from, ArraySegment<byte> data)
    {
        // One packet may hold several messages. Each is read out whole by its length, even when
        // its kind is ignored, so the next one starts at the right byte.
        for (reader.Load(packing.Unpack(data)); reader.Remaining > 0;)
        {
            var kind = (MessageKind)reader.ReadByte();
            message.Load(reader.ReadBytes(reader.ReadLength()));
            if (kind == MessageKind.Pass) Pass = message.ReadString();
        }
    }

    byte[] Frame(MessageKind kind, ReadOnlySpan<byte> content)
    {
        // The content still lies in body, so the frame needs a writer of its own.
        packet.Clear();
        packet.Write((byte)kind);
        packet.WriteLength(content.Length);
        packet.Write(content);
        return packet.Written.ToArray();
    }
}
