using System.Security.Cryptography;
using Tidehold.Engine.Storage;

namespace Tidehold.Client;

/// <summary>The backend on this machine, with everything it remembers in the player's own folder.</summary>
static class LocalBackend
{
    public const string Url = "http://127.0.0.1:7778";

    /// <summary>What the backend calls the game server on this machine.</summary>
    public const string GameServerName = "local";

    const string KeyName = "Key of the local game server";

    /// <summary>What that game server proves itself with.</summary>
    public static string GameServerKey(ISecretStore secrets)
    {
        if (secrets.Read(KeyName) is { } known) return known;
        var key = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(32));
        secrets.Write(KeyName, key);
        return key;
    }

    /// <summary>Returns once the backend answers. It gives matches to the game server at the address.</summary>
    public static async Task Start(ISecretStore secrets, string gameServerAddress, string folder)
    {
        var backend = new LocalProcess("Services", folder);
        backend.Environment[$"GameServers__{GameServerName}__Address"] = gameServerAddress;
        backend.Environment[$"GameServers__{GameServerName}__Key"] = GameServerKey(secrets);
        using var http = new HttpClient { Timeout = TimeSpan.FromSeconds(2) };
        await backend.Start(() => IsWell(http, Url), "--urls", Url, "--data", Path.Combine(folder, "backend"), "--IdleMinutes", LocalProcess.IdleMinutes);
    }

    public static async Task<bool> IsWell(HttpClient http, string url)
    {
        try
        {
            using var reply = await http.GetAsync($"{url}/api/v1/health/check");
            return reply.IsSuccessStatusCode;
        }
        catch (Exception e) when (e is HttpRequestException or TaskCanceledException)
        {
            return false;
        }
    }
}
