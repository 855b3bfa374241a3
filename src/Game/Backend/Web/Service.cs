using System.Text.Json;
using System.Text.Json.Nodes;
using Tidehold.Model;

namespace Tidehold.API;

/// <summary>
/// The backend as the game sees it: one routine for each thing that can be asked. Each gives its callback exactly one reply.
/// Only arguments that make no sense throw, at once.
/// </summary>
public sealed partial class Service(
    string apiHostURL, string matchMakerFrontendHostURL, string gameServerDirectorHostURL, string serviceDiscoveryHostURL, string clientVersion)
{
    /// <summary>Hosts have a scheme and no slash at the end.</summary>
    public string apiHostURL { get; private set; } = apiHostURL;
    public string matchMakerFrontendHostURL { get; private set; } = matchMakerFrontendHostURL;
    public string gameServerDirectorHostURL { get; } = gameServerDirectorHostURL;
    public string serviceDiscoveryHostURL { get; } = serviceDiscoveryHostURL;
    public string clientVersion { get; } = clientVersion;

    /// <summary>What a game server proves itself with.</summary>
    public string? adminKey { get; init; }

    /// <summary>For a program that has a game server's key, and one address for all services.</summary>
    public static Service ForGameServer(string url, string? key) => new(url, url, url, url, clientVersion: "") { adminKey = key };

    public void setAPIHostURL(string? url) => apiHostURL = Given(url, "apiHostURL could not be empty");

    public void setMatchMakerFrontendHostURL(string? url) =>
        matchMakerFrontendHostURL = Given(url, "matchMakerFrontEnd url could not be empty");

    /// <summary>Adds the credentials to a request's headers.</summary>
    internal OrderedDictionary<string, string> mergeRequiredHeaders(OrderedDictionary<string, string>? headers, bool withAdminAuth)
    {
        headers ??= [];
        if (TDHSession.GetSessionToken() is { Length: > 0 } token) headers[WireHeaders.SessionToken] = token;
        if (clientVersion.Length > 0) headers[WireHeaders.ClientVersion] = clientVersion;
        if (withAdminAuth && adminKey != null) headers[WireHeaders.AdminKey] = adminKey;
        return headers;
    }

    internal IEnumerator<Wait> Get<T>(string host, SafePath path, Action<T>? callback, Access access = Access.Session)
        where T : BaseWSResponse, new()
    {
        yield return Wait.For(WebService.RequestGet($"{host}{path}", Headers(access), callback, TrackCode()));
    }

    internal IEnumerator<Wait> Post<T>(string host, SafePath path, object? body, Action<T>? callback, Access access = Access.Session)
        where T : BaseWSResponse, new()
    {
        yield return Wait.For(WebService.RequestPost($"{host}{path}", Json(body), Headers(access), callback, TrackCode()));
    }

    internal IEnumerator<Wait> Put<T>(string host, SafePath path, object? body, Action<T>? callback)
        where T : BaseWSResponse, new()
    {
        yield return Wait.For(WebService.RequestPut($"{host}{path}", Json(body), Headers(Access.Session), callback, TrackCode()));
    }

    OrderedDictionary<string, string>? Headers(Access access) =>
        access == Access.Anybody ? null : mergeRequiredHeaders(headers: null, withAdminAuth: access == Access.GameServer);

    static JsonNode Json(object? body) => body == null ? new JsonObject() : JsonSerializer.SerializeToNode(body, WireJson.Options)!;

    static string TrackCode() => Guid.NewGuid().ToString();

    static string Given(string? text, string error) => string.IsNullOrEmpty(text) ? throw new ArgumentException(error) : text;
}
