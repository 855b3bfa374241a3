namespace Tidehold.Engine.Net;

/// <summary>What one connection may cost the other side. All of it lies far above honest play.</summary>
public static class NetLimits
{
    /// <summary>A coordinate in a command may be this large: twice as far as a position can be replicated.</summary>
    public const float WorldBound = 1024;

    /// <summary>A frame's messages are split into packets of about this many bytes.</summary>
    public const int PacketBytes = 16 << 10;

    /// <summary>A message is never split, so it must fit the transport's largest packet.</summary>
    public const int LongestMessage = 48 << 10;

    /// <summary>Bytes that may wait for a connection, in a frame or unacknowledged, before it is closed.</summary>
    public const int LongestBacklog = 4 << 20;

    /// <summary>A client's <see cref="CommandBudget"/>, in bytes.</summary>
    public const int BudgetBurst = 256 << 10, BudgetPerSecond = 32 << 10, MessageCost = 16;

    /// <summary>How long a connection may take to say who it is.</summary>
    public const double SecondsToIdentify = 30;

    /// <summary>Connections that aren't admitted yet, from one address and from all, and connections in all.</summary>
    public const int MostUnidentifiedOfOneHost = 64, MostUnidentified = 128, MostConnections = 1024;
}
