using System.Net.Http.Json;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Text.Json;
using Tidehold.Engine.Net;
using Tidehold.Engine.Storage;

namespace Tidehold.Client;

/// <summary>
/// The backend, the game server and the stand-ins on this machine. They belong to no window: each window starts those that
/// are gone, and they end by themselves once nobody has needed them for a while.
/// </summary>
/// <param name="dataFolder">The machine's, above all player folders.</param>
/// <param name="host">The address by which other machines reach this one; null keeps them out.</param>
sealed class LocalPrograms(string dataFolder, string? host, int backendPort, int serverPort)
{
    public const int DefaultBackendPort = 7778, DefaultServerPort = 7779;

    const string Loopback = "127.0.0.1", Everywhere = "0.0.0.0";
    const string KeyName = "Key of the local game server", KeyVariable = "TIDEHOLD_SERVER_KEY";

    static readonly TimeSpan watchInterval = TimeSpan.FromSeconds(5), answerTimeout = TimeSpan.FromSeconds(2);

    readonly string folder = FolderIn(dataFolder);

    public string Url => $"http://{Loopback}:{backendPort}";

    /// <summary>The game server for players on this machine, unless their tickets name an address of the machine's own.</summary>
    public string GameServer => $"{Loopback}:{serverPort}";

    /// <summary>Returns once all answer.</summary>
    /// <param name="replacesOutdated">Also replaces those that an older build started, which ends their matches.</param>
    public async Task Start(bool replacesOutdated)
    {
        using var turn = await FolderLock.Await(folder);
        using var http = new HttpClient { Timeout = answerTimeout };
        var key = Key();
        // A player without a host of his own joins what another has opened.
        var sharedHost = host ?? new LocalProcess("Services", folder).RunningHost ?? new LocalProcess("Server", folder).RunningHost;
        // With two addresses in one network, what listens on all answers from the first, and clients drop answers from an
        // address that they didn't ask. So the server listens on the host's alone, unless that is a router's.
        var ownAddress = sharedHost == null ? Loopback : OwnAddress.Is(sharedHost) ? sharedHost : null;
        var innerAddress = $"{ownAddress ?? Loopback}:{serverPort}";

        var backend = Program("Services", new LocalPort(ProtocolType.Tcp, backendPort));
        backend.Environment["GameServers__local__Address"] = $"{sharedHost ?? Loopback}:{serverPort}";
        backend.Environment["GameServers__local__InnerAddress"] = innerAddress;
        backend.Environment["GameServers__local__Key"] = key;
        await backend.Start(
            () => IsWell(http, Url),
            "--urls", $"http://{(sharedHost == null ? Loopback : Everywhere)}:{backendPort}", "--data", Path.Combine(dataFolder, "backend"), "--IdleMinutes", LocalProcess.IdleMinutes, "--StandIns", "true");
        await Program("Server", new LocalPort(ProtocolType.Udp, serverPort)).Start(
            () => UdpProbe.IsAnswered(innerAddress),
            "--port", $"{serverPort}", "--listen", ownAddress ?? Everywhere, "--idle-minutes", LocalProcess.IdleMinutes, "--backend", Url);
        await Program("StandIns").Start(answers: null, "--backend", Url, "--server", GameServer, "--data", Path.Combine(folder, "stand-ins"));

        LocalProcess Program(string name, LocalPort? port = null) =>
            new(name, folder) { Host = sharedHost, Port = port, ReplacesOutdated = replacesOutdated, Environment = { [KeyVariable] = key } };
    }

    /// <summary>Ends those that run for a data folder.</summary>
    public static void Stop(string dataFolder)
    {
        foreach (var name in (string[])["StandIns", "Server", "Services"]) new LocalProcess(name, FolderIn(dataFolder)).Stop();
    }

    /// <summary>Restarts whichever is gone, until the window closes.</summary>
    public async Task Watch(Action<string> report, CancellationToken closing)
    {
        using var timer = new PeriodicTimer(watchInterval);
        string? lastReport = null;
        while (await timer.WaitForNextTickAsync(closing))
        {
            try
            {
                await Start(replacesOutdated: false);
            }
            catch (Exception e) when (e is InvalidOperationException or IOException or UnauthorizedAccessException)
            {
                if (e.Message != lastReport) report(lastReport = e.Message);
            }
        }
    }

    static string FolderIn(string dataFolder) => Path.Combine(dataFolder, "local");

    /// <summary>What the game server and the stand-ins prove themselves with.</summary>
    string Key()
    {
        var secrets = new FileSecretStore(folder);
        if (secrets.Read(KeyName) is { } known) return known;
        var key = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(32));
        secrets.Write(KeyName, key);
        return key;
    }

    /// <summary>Any other program may answer there too, but not in the backend's words.</summary>
    public static async Task<bool> IsWell(HttpClient http, string url)
    {
        try
        {
            return await http.GetFromJsonAsync<Reply>($"{url}/api/v1/health/check") is { Success: true };
        }
        catch (Exception e) when (e is HttpRequestException or TaskCanceledException or JsonException)
        {
            return false;
        }
    }

    sealed record Reply(bool Success);
}
