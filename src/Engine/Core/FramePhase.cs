namespace Tidehold.Engine;

/// <summary>The places in a frame where systems outside the scenes take their turn.</summary>
public enum FramePhase
{
    /// <summary>First of all: messages from the network, keys and pointers.</summary>
    Receive,
    /// <summary>After all late updates, when everything stands where it will be seen.</summary>
    Late,
    /// <summary>Last of all: one packed datagram a connection.</summary>
    Send,
}
