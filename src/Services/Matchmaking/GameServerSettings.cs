namespace Tidehold.Services;

/// <summary>A game server that may be given matches.</summary>
public sealed class GameServerSettings
{
    /// <summary>host:port, as clients reach it.</summary>
    public string Address { get; set; } = "";

    /// <summary>What the server proves itself with when it asks for tickets and reports results.</summary>
    public string Key { get; set; } = "";

    /// <summary>The most players that it takes.</summary>
    public int Players { get; set; } = 100;
}
