using System.Text.Json.Serialization;
using Tidehold.Engine.Net;

namespace Tidehold.Client;

/// <summary>Where the programs of this machine's own game are reached. All three note it, so that the next window finds them.</summary>
/// <param name="Host">The address by which other machines reach it; null keeps them out.</param>
sealed record LocalGame(string? Host, int BackendPort, int ServerPort)
{
    public const string Loopback = "127.0.0.1";

    const string Everywhere = "0.0.0.0";

    [JsonIgnore]
    public string Url => $"http://{Loopback}:{BackendPort}";

    /// <summary>As <c>--ports</c> takes them.</summary>
    [JsonIgnore]
    public string Ports => $"{BackendPort},{ServerPort}";

    [JsonIgnore]
    public string BackendListen => Host == null ? Loopback : Everywhere;

    /// <summary>
    /// With two addresses in one network, what listens on all answers from the first, and clients drop answers from an
    /// address that they didn't ask. So the server listens on the host's alone, unless that is a router's.
    /// </summary>
    public string ServerListen { get; init; } = Host == null ? Loopback : OwnAddress.Is(Host) ? Host : Everywhere;

    /// <summary>Whether this machine no longer has the server's address, as after a change of the Wi-Fi.</summary>
    [JsonIgnore]
    public bool HasLostItsAddress => ServerListen != Everywhere && !OwnAddress.Is(ServerListen);

    /// <summary>The same game, listening where this machine's addresses are now.</summary>
    [JsonIgnore]
    public LocalGame Anew => new(Host, BackendPort, ServerPort);

    /// <summary>Where this machine's own programs reach the game server.</summary>
    [JsonIgnore]
    public string ServerAddress => ServerListen == Everywhere ? Loopback : ServerListen;
}
