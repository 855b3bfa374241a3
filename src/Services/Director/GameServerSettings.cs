namespace Tidehold.Services;

/// <summary>A game server that may be given matches.</summary>
public sealed class GameServerSettings
{
    /// <summary>host:port, as clients reach it.</summary>
    public string Address { get; set; } = "";

    /// <summary>host:port, as the backend reaches it, where that differs: many routers don't lead their own address back inside.</summary>
    public string? InnerAddress { get; set; }

    /// <summary>The secret with which the server authenticates.</summary>
    public string Key { get; set; } = "";

    /// <summary>The most players that it takes.</summary>
    public int Players { get; set; } = 100;
}
