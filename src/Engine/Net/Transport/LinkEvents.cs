using System.Buffers;
using System.Runtime.InteropServices;

namespace Tidehold.Engine.Net;

/// <summary>Records what happens to links, for a listener on another thread.</summary>
sealed class LinkEvents : ILinkListener
{
    enum Kind { Opened, Received, Closed }

    readonly record struct Entry(Kind Kind, Link? Link, Range Data = default, string Reason = "");

    readonly List<Entry> entries = [];
    readonly ArrayBufferWriter<byte> bytes = new();

    /// <summary>Those that have closed again count too: what they sent is still held.</summary>
    public int LinksOpened { get; private set; }

    public void Opened(Link link)
    {
        entries.Add(new Entry(Kind.Opened, link));
        LinksOpened++;
    }

    public void Received(Link link, ArraySegment<byte> data)
    {
        var start = bytes.WrittenCount;
        bytes.Write(data);
        entries.Add(new Entry(Kind.Received, link, start..bytes.WrittenCount));
    }

    public void Closed(Link? link, string reason) => entries.Add(new Entry(Kind.Closed, link, Reason: reason));

    /// <summary>Plays the events back once. The listener may <see cref="Clear"/> the rest meanwhile.</summary>
    public void DispatchTo(ILinkListener listener)
    {
        MemoryMarshal.TryGetArray(bytes.WrittenMemory, out var all);
        for (var i = 0; i < entries.Count; i++)
        {
            var (kind, link, data, reason) = entries[i];
            try
            {
                if (kind == Kind.Opened) listener.Opened(link!);
                else if (kind == Kind.Received) listener.Received(link!, all[data]);
                else listener.Closed(link, reason);
            }
            catch (Exception e)
            {
                Peer.Current.Log.Failure($"A link's {kind} event", e);
            }
        }
        Clear();
    }

    public void Clear()
    {
        entries.Clear();
        LinksOpened = 0;
        bytes.ResetWrittenCount();
    }
}
