using System.Diagnostics;
using Tidehold.Engine.Storage;
using Tidehold.Game.Backend;
using Tidehold.Game.Net;
using Tidehold.Game.Ui.Front;
using Tidehold.Server;
using Tidehold.StandIns;

namespace Tidehold.Menus.Tests;

/// <summary>
/// All that <c>./play</c> starts, in one process: backend, game server, stand-ins and players' clients, over real sockets.
/// Its clock runs faster than the machine's, but stands still while a request is on its way.
/// </summary>
public sealed class LocalGame : IAsyncDisposable
{
    const double FrameSeconds = 0.05;

    /// <summary>
    /// The listener hears the HTTP requests of the whole process, including those of tests that run
    /// in parallel. This value flows along with the asynchronous calls that Until starts and so
    /// tells which game a request belongs to.
    /// </summary>
    static readonly AsyncLocal<LocalGame?> asking = new();

    readonly List<ShownClient> clients = [];
    readonly Dictionary<int, MemorySecretStore> standInSecrets = [];
    readonly ActivityListener requests;
    readonly ushort port = FreePort.Find();
    BackendOptions options = null!;
    int openRequests;

    LocalGame()
    {
        // PropagationData is the least result for which an activity is created at all; with None,
        // neither callback would come and the count would stay at zero.
        requests = new ActivityListener
        {
            ShouldListenTo = static source => source.Name == "System.Net.Http",
            Sample = static (ref _) => ActivitySamplingResult.PropagationData,
            ActivityStarted = _ => Count(1),
            ActivityStopped = _ => Count(-1),
        };
        ActivitySource.AddActivityListener(requests);

        void Count(int change)
        {
            // Requests can start and end on different threads, hence the interlocked change here
            // and the volatile read in Until.
            if (asking.Value == this) Interlocked.Add(ref openRequests, change);
        }
    }

    public TestBackend Backend { get; private set; } = null!;
    public Server.GameServer? Server { get; private set; }
    public Crew? Crew { get; private set; }
    /// <summary>
    /// Throws unless the server runs and has exactly one room.
    /// </summary>
    public Gameroom Room => Server!.Manager.gamerooms.Values.Single();

    /// <param name="host">The address that tickets name for others, as with <c>./play --host</c>.</param>
    public static async Task<LocalGame> Start(bool hasStandIns = true, string? host = null)
    {
        var game = new LocalGame();
        // Without a host, tickets name this same address and options.GameServer stays null. With
        // one, tickets name the host, while the options carry the inner address for the clients
        // and the crew of this process.
        var inner = $"127.0.0.1:{game.port}";
        game.Backend = await TestBackend.Start(
            $"--GameServers:harbour:Address={(host == null ? inner : $"{host}:{game.port}")}", $"--GameServers:harbour:InnerAddress={inner}",
            $"--GameServers:harbour:Key={TestBackend.ServerKey}", $"--StandIns={hasStandIns}");
        game.options = new BackendOptions(game.Backend.Url) { GameServer = host == null ? null : inner };
        game.StartServer();
        if (hasStandIns) game.RestartCrew();
        return game;
    }

    /// <summary>
    /// Uses the same port, name and key each time, because the backend was told them at its start
    /// and would not find a restarted server elsewhere.
    /// </summary>
    public void StartServer()
    {
        var backend = new BackendSettings { Url = Backend.Url, Name = "harbour", Key = TestBackend.ServerKey };
        Server = new Server.GameServer(ShownClient.Data, new ServerSettings { Port = port, Backend = backend }, log: Quiet("server"));
        Assert.True(Server.Start());
    }

    public void StopServer()
    {
        Server?.Dispose();
        Server = null;
    }

    public void RestartCrew()
    {
        Crew?.Dispose();
        Crew = new Crew(ShownClient.Data, options, TestBackend.ServerKey, number => standInSecrets.TryGetValue(number, out var kept) ? kept : standInSecrets[number] = new(), Quiet);
    }

    /// <summary>A window that has gone through start-up and log-in.</summary>
    public async Task<ShownClient> Open(ISecretStore? secrets = null)
    {
        var client = new ShownClient(Backend, $"player {clients.Count + 1}", secrets, options);
        clients.Add(client);
        client.Do(() => client.Peer.Scenes.Load(SceneNames.Start));
        await Until(() => client.IsOpen("front/start") && client.IsSeen("guestButton"));
        client.Strike(Key.Enter);
        // A player who comes back during a match may go straight into it, so being in a match
        // counts as arrived, even if the menu was not reached.
        await Until(() => client.Facade.IsInMatch || !client.IsOpen("front/start") && !client.IsOpen("front/wait"));
        return client;
    }

    /// <summary>The window is gone without a word to the backend, and the same player starts another.</summary>
    public async Task<ShownClient> Reopen(ShownClient client, double afterSeconds = 0)
    {
        Close(client);
        await Pass(afterSeconds);
        // Handing on the old window's secrets makes the new one the same player.
        return await Open(client.Peer.Secrets);
    }

    /// <summary>From the menu to the lobby of a new party.</summary>
    public async Task OpenLobby(ShownClient client, TeamMode mode)
    {
        client.Strike(Key.Enter);
        client.ClickOn(mode.ToString());
        await Shows("front/lobby", client);
    }

    public async Task Join(ShownClient client, ShownClient leader)
    {
        client.Strike(Key.Enter);
        client.Type("inputLobbyID", leader.Facade.CurrentPoolingID);
        client.Strike(Key.Enter);
        await Shows("front/lobby", client);
    }

    /// <summary>Until the screen shows on all of them with no wait overlay on it.</summary>
    public Task Shows(string layout, params ShownClient[] players) =>
        Until(() => players.All(player => player.IsOpen(layout) && !player.IsOpen("front/wait")));

    /// <summary>Until the message shows; then presses its OK.</summary>
    public async Task Acknowledge(ShownClient client, string beginning)
    {
        await Until(() => client.IsOpen("front/message"));
        Assert.StartsWith(beginning, client.Text("errorText"));
        client.Strike(Key.Enter);
    }

    /// <summary>
    /// Measured on the backend's clock, so the wait costs far less real time than it names.
    /// </summary>
    public async Task Pass(double seconds)
    {
        var end = Backend.Time.GetUtcNow().AddSeconds(seconds);
        await Until(() => Backend.Time.GetUtcNow() >= end);
    }

    public async Task Until(Func<bool> condition)
    {
        asking.Value = this;
        // The condition is checked before the first frame, so one that holds already moves nothing
        // on.
        for (var time = Stopwatch.StartNew(); !condition();)
        {
            // This limit is in real time and ends the test with the open screens and error text of
            // each client.
            Assert.True(time.Elapsed < TimeSpan.FromMinutes(2), $"Waited in vain. {string.Join(" | ", clients.Select(Describe))}");
            if (Volatile.Read(ref openRequests) <= 0) Frame();
            // The game's own connections can't be counted; while one is made, time runs at its real speed.
            var isConnecting = clients.Exists(static client => client.Facade is { IsInMatch: true, isSuccessfullyRecievedMatchSignal: false });
            await Task.Delay(TimeSpan.FromSeconds(isConnecting ? FrameSeconds : 0.001));
        }
    }

    public async ValueTask DisposeAsync()
    {
        requests.Dispose();
        Crew?.Dispose();
        StopServer();
        await Backend.DisposeAsync();
        // Close removes the client from the list, so the loop needs a copy.
        foreach (var client in clients.ToArray()) Close(client);
    }

    static Log Quiet(string name) => new(name, (level, text) => TestContext.Current.TestOutputHelper?.WriteLine($"{name} {level}: {text}"));

    static string Describe(ShownClient client) =>
        $"{string.Join(", ", client.Screens.Open.Where(static screen => screen.IsActive).Select(static screen => screen.Name))}: {client.Text("errorText")}";

    void Close(ShownClient client)
    {
        clients.Remove(client);
        client.Do(client.Manager.StopClient);
        client.Dispose();
    }

    void Frame()
    {
        // The clock moves first, so that the server, the crew and the clients already see the new
        // time in their frame.
        Backend.Time.Advance(TimeSpan.FromSeconds(FrameSeconds));
        Server?.Frame();
        Crew?.Frame(FrameSeconds);
        foreach (var client in clients) client.Peer.Frame(FrameSeconds);
    }
}
