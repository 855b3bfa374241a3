using System.Text.Json.Serialization;

namespace Tidehold.Client;

/// <summary>Where the programs of this machine's own game are reached. All three note it, so that the next window finds them.</summary>
/// <param name="Host">The address by which other machines reach it; null keeps them out.</param>
sealed record LocalGame(string? Host, int BackendPort, int ServerPort)
{
    public const string Loopback = "127.0.0.1";

    [JsonIgnore]
    public string Url => $"http://{Loopback}:{BackendPort}";

    /// <summary>As <c>--ports</c> takes them.</summary>
    [JsonIgnore]
    public string Ports => $"{BackendPort},{ServerPort}";
}
