namespace Tidehold.Engine;

/// <summary>The phases of a frame in which systems outside the scenes run.</summary>
public enum FramePhase
{
    /// <summary>First of all: messages from the network, keys and pointers.</summary>
    Receive,
    /// <summary>After all late updates, when all transforms are final.</summary>
    Late,
    /// <summary>Last of all: one packed datagram a connection.</summary>
    Send,
}
