using System.Diagnostics;
using System.Net.Http.Json;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Text.Json;
using Tidehold.Engine.Net;
using Tidehold.Engine.Storage;
using Tidehold.Model;

namespace Tidehold.Client;

/// <summary>
/// The backend, the game server and the stand-ins on this machine. They belong to no window: each window joins those that
/// run and starts those that are gone, and they end by themselves once nobody has needed them for a while.
/// </summary>
sealed class LocalPrograms
{
    public const int DefaultBackendPort = 7778, DefaultServerPort = 7779;

    const string KeyName = "Key of the local game server", KeyVariable = "TIDEHOLD_SERVER_KEY";

    static readonly TimeSpan watchInterval = TimeSpan.FromSeconds(5), answerTimeout = TimeSpan.FromSeconds(2), usageTimeout = TimeSpan.FromSeconds(5), addressTimeout = TimeSpan.FromSeconds(15), pause = TimeSpan.FromMilliseconds(100);
    static readonly string[] names = ["Services", "Server", "StandIns"];

    readonly string dataFolder, folder;
    readonly Func<bool> isOnlyWindow;
    readonly uint callsVersion;

    /// <summary>Whether the player wants to be joined by others.</summary>
    readonly bool opens;

    /// <summary>What ran when the window was opened.</summary>
    readonly LocalGame? found;

    LocalGame game;
    bool hasStarted;

    /// <param name="dataFolder">The machine's, above all player folders.</param>
    /// <param name="host">The address by which other machines are to reach this one; null for no wish.</param>
    /// <param name="ports">The backend's and the game server's; null for no wish.</param>
    /// <param name="isOnlyWindow">Whether no other window of this data folder is open.</param>
    /// <param name="callsVersion">Of this window's remote calls.</param>
    public LocalPrograms(string dataFolder, string? host, (int Backend, int Server)? ports, Func<bool> isOnlyWindow, uint callsVersion)
    {
        (this.dataFolder, folder, this.isOnlyWindow, this.callsVersion, opens) = (dataFolder, FolderIn(dataFolder), isOnlyWindow, callsVersion, host != null);
        found = Running();
        var (backend, server) = ports ?? (found?.BackendPort ?? DefaultBackendPort, found?.ServerPort ?? DefaultServerPort);
        game = new LocalGame(host ?? found?.Host, backend, server);
        // Wishes wait until nobody plays.
        if (found != null && found != game && !Task.Run(() => IsFree(found)).Result) game = found;
    }

    public string Url => game.Url;

    /// <summary>The address by which others reach this game, which may not be the one that was wished for.</summary>
    public string? Host => game.Host;

    /// <summary>Why a match that the player had left is over, if it had to make way.</summary>
    public string? EndedMatch { get; private set; }

    /// <summary>What others join with.</summary>
    public string SharedUrl => $"http://{game.Host}:{game.BackendPort}";

    /// <summary>The game server for players on this machine, unless their tickets name an address of the machine's own.</summary>
    public string GameServer => $"{LocalGame.Loopback}:{game.ServerPort}";

    /// <summary>
    /// Returns once all answer. Until it has succeeded once, it also replaces those that don't answer and, if nobody plays,
    /// those that an older build started.
    /// </summary>
    public async Task Start()
    {
        using var turn = await FolderLock.Await(folder);
        using var http = new HttpClient { Timeout = answerTimeout };
        var key = Key();
        var running = Running();
        var (startsAnew, shared) = running == null || !hasStarted && await MakeWay(running) ? (true, game.Anew)
            : await GiveUpLostAddress(running) ? (true, running.Anew)
            : (false, running);
        if (shared.Ports != game.Ports)
            throw new InvalidOperationException($"Another window has just started the game on the ports {shared.Ports}. Close this one and start it again.");
        // All three first: if a new port is taken, the next try must not find half of the old game.
        if (startsAnew && running != shared) Stop(dataFolder);
        game = shared;

        var hadBackend = IsRunning("Services");
        var backend = Program("Services", new LocalPort(ProtocolType.Tcp, shared.BackendPort));
        backend.Environment["GameServers__local__Address"] = $"{shared.Host ?? LocalGame.Loopback}:{shared.ServerPort}";
        backend.Environment["GameServers__local__InnerAddress"] = $"{shared.ServerAddress}:{shared.ServerPort}";
        backend.Environment["GameServers__local__Key"] = key;
        await backend.Start(
            () => IsWell(http, Url),
            "--urls", $"http://{shared.BackendListen}:{shared.BackendPort}", "--data", Path.Combine(dataFolder, "backend"), "--IdleMinutes", LocalProcess.IdleMinutes, "--StandIns", "true");
        // A backend that was gone can only now tell whether there is a match.
        startsAnew = startsAnew || !hasStarted && await MakeWay(shared, hadBackend);
        // A new server has no match that the stand-ins could miss, but perhaps other remote calls.
        var standIns = Program("StandIns");
        await Program("Server", new LocalPort(ProtocolType.Udp, shared.ServerPort), standIns).Start(
            () => UdpProbe.IsAnswered($"{shared.ServerAddress}:{shared.ServerPort}"),
            "--port", $"{shared.ServerPort}", "--listen", shared.ServerListen, "--idle-minutes", LocalProcess.IdleMinutes, "--backend", Url);
        await standIns.Start(answers: null, "--backend", Url, "--server", GameServer, "--data", Path.Combine(folder, "stand-ins"));
        hasStarted = true;

        LocalProcess Program(string name, LocalPort? port = null, LocalProcess? partner = null) => new(name, folder)
        {
            Game = shared,
            Port = port,
            Partner = partner,
            Replacement = hasStarted ? Replacement.Never : startsAnew ? Replacement.IfOutdated : Replacement.IfSilent,
            Environment = { [KeyVariable] = key },
        };
    }

    /// <summary>Whether the programs were started before the last change, and stay because somebody plays.</summary>
    public bool AreOutdated => names.Any(name => new LocalProcess(name, folder) { Game = game }.IsOutdated);

    /// <summary>Ends those that run for a data folder.</summary>
    public static void Stop(string dataFolder)
    {
        foreach (var name in names.Reverse()) new LocalProcess(name, FolderIn(dataFolder)).Stop();
    }

    /// <summary>Restarts whichever is gone. Before the first start has succeeded that's for the player to ask: it may end what others play.</summary>
    public Task Repair() => hasStarted ? Start() : Task.CompletedTask;

    /// <summary>Repairs them until the window closes.</summary>
    public async Task Watch(Action<string> report, CancellationToken closing)
    {
        using var timer = new PeriodicTimer(watchInterval);
        string? lastReport = null;
        while (await timer.WaitForNextTickAsync(closing))
        {
            try
            {
                await Repair();
            }
            catch (Exception e) when (e is InvalidOperationException or IOException or UnauthorizedAccessException)
            {
                if (e.Message != lastReport) report(lastReport = e.Message);
            }
        }
    }

    LocalGame? Running() => names.Select(name => new LocalProcess(name, folder).RunningGame).FirstOrDefault(static found => found != null);

    /// <summary>
    /// Whether nobody would miss the running game. Who wants to be joined by others in another way also gives up a match that he
    /// has left to stand-ins; that only this machine's addresses have changed is no such wish.
    /// </summary>
    async Task<bool> IsFree(LocalGame running) =>
        HasLostItsPort(running) || await UsageOf(running) is { IsPlayed: false } usage && (!usage.HasMatches || opens && running.Anew != game.Anew);

    /// <summary>Its backend is gone and can't come back, as another program has taken the port.</summary>
    bool HasLostItsPort(LocalGame running) =>
        isOnlyWindow() && !IsRunning("Services") && new LocalPort(ProtocolType.Tcp, running.BackendPort).IsTaken;

    /// <summary>Ends the matches of a game server whose address is gone. False if it isn't, or returns within seconds, as in a gap of the Wi-Fi.</summary>
    async Task<bool> GiveUpLostAddress(LocalGame running)
    {
        for (var time = Stopwatch.StartNew(); running.HasLostItsAddress; await Task.Delay(pause))
        {
            if (IsRunning("Server") && time.Elapsed < addressTimeout) continue;
            await EndMatches(running, "as this machine's address has changed");
            return true;
        }
        return false;
    }

    bool IsRunning(string name) => new LocalProcess(name, folder).IsRunning;

    /// <summary>Lets this window's programs take the place of the running ones, whose matches end. False if those stay.</summary>
    /// <param name="hadBackend">False if it has been started just now. Friends in a match then still reconnect to it.</param>
    async Task<bool> MakeWay(LocalGame running, bool hadBackend = true)
    {
        // Another window has started the game on other ports since.
        if (running != found && running != game) return false;
        if (await IsFree(running))
        {
            await EndMatches(running, "to open the game to others");
            return true;
        }
        if (!IsRunning("Server") || running.HasLostItsAddress || !await VersionProbe.IsRefused(running.ServerAddress, (ushort)running.ServerPort, callsVersion)) return false;
        // Other windows may wait for the same, so only the connected ones count.
        var usage = await ReadUsage(running);
        // The backend is gone, and has to be started before it can tell.
        if (usage == null && isOnlyWindow()) return false;
        if (usage is not { IsPlayed: false } || !hadBackend && running.Host != null)
            throw new InvalidOperationException("Somebody still plays the game as it was before its update. Press OK once all other windows are closed.");
        await EndMatches(running, "as the game has changed");
        return true;
    }

    /// <summary>Null if the backend doesn't answer: then somebody may be in a match. Without a game server nobody is, so other open windows don't count.</summary>
    async Task<Usage?> UsageOf(LocalGame running)
    {
        if (!isOnlyWindow() && IsRunning("Server")) return new Usage(IsPlayed: true, []);
        var usage = await ReadUsage(running);
        // Friends elsewhere have lost it with its address, though their connections take a minute to end.
        return isOnlyWindow() && running.HasLostItsAddress && usage != null ? usage with { IsPlayed = false } : usage;
    }

    async Task<Usage?> ReadUsage(LocalGame running)
    {
        using var http = ServerClient();
        // Another program on the backend's port must not see the key. A backend that has just been started answers soon.
        for (var time = Stopwatch.StartNew(); time.Elapsed < usageTimeout && IsRunning("Services"); await Task.Delay(pause))
            if (await Ask<UsageReply>(http, $"{running.Url}/director/v1/usage") is { Data: { } usage }) return usage;
        return null;
    }

    /// <summary>Or their players would be led back to them, in vain, until the backend notices.</summary>
    async Task EndMatches(LocalGame running, string why)
    {
        if (await ReadUsage(running) is not { Matches: [_, ..] matches }) return;
        EndedMatch = why;
        var (code, reason) = MatchFailure.Abandoned;
        using var http = ServerClient();
        try
        {
            foreach (var match in matches)
                await http.PostAsJsonAsync($"{running.Url}/api/v1/matchplay/matchendabnormally", new AbnormalMatchEndReport(match, code, reason));
        }
        catch (Exception e) when (e is HttpRequestException or TaskCanceledException)
        {
            // It notices after a minute.
        }
    }

    HttpClient ServerClient() => new() { Timeout = usageTimeout, DefaultRequestHeaders = { { WireHeaders.AdminKey, Key() } } };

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
    public static async Task<bool> IsWell(HttpClient http, string url) => await Ask<Reply>(http, $"{url}/api/v1/health/check") is { Success: true };

    /// <summary>Null without a good answer.</summary>
    static async Task<T?> Ask<T>(HttpClient http, string address) where T : class
    {
        try
        {
            return await http.GetFromJsonAsync<T>(address);
        }
        catch (Exception e) when (e is HttpRequestException or TaskCanceledException or JsonException)
        {
            return null;
        }
    }

    sealed record Reply(bool Success);
    sealed record UsageReply(Usage? Data);
    sealed record Usage(bool IsPlayed, string[]? Matches)
    {
        public bool HasMatches => Matches is [_, ..];
    }
}
