using System.Runtime.CompilerServices;
using Tidehold.Engine.Net;
using Tidehold.Engine.Storage;
using Tidehold.Game.Backend;
using Tidehold.Game.Net;
using Tidehold.Game.Ui.Front;
using Tidehold.Server;
using Tidehold.StandIns;

namespace Tidehold.Menus.Tests;

/// <summary>
/// All that <c>./play</c> starts, in one process: backend, game server, stand-ins and players' clients.
/// Its clock runs faster than the machine's, but stands still while a request is on its way. The matches' traffic stays in
/// memory and keeps to that clock.
/// </summary>
public sealed class WholeGame : IAsyncDisposable
{
    const double FrameSeconds = 0.05;
    const int TicksAFrameInMemory = 3;

    readonly List<ShownClient> clients = [];
    readonly Dictionary<int, MemorySecretStore> standInSecrets = [];
    readonly ushort port = FreePort.Find();
    BackendOptions options = null!;
    TestGameServer? probed;
    string listen = "127.0.0.1";
    int tick;

    WholeGame(MemoryNetwork? air) => Air = air;

    /// <summary>Joins server and clients. Null in a game over real sockets.</summary>
    public MemoryNetwork? Air { get; }

    public TestBackend Backend { get; private set; } = null!;
    public Server.GameServer? Server { get; private set; }
    public Crew? Crew { get; private set; }

    /// <summary>A client whose frames stand still, as while its machine is busy.</summary>
    public ShownClient? Frozen { get; set; }

    public Gameroom Room => Server!.Manager.gamerooms.Values.Single();

    /// <param name="host">The address that tickets name for others, as with <c>./play --host</c>. Then the match goes over real sockets.</param>
    public static async Task<WholeGame> Start(bool hasStandIns = true, string? host = null)
    {
        var game = new WholeGame(host == null ? new MemoryNetwork { Delay = 0.02 } : null);
        if (host != null && OwnAddress.Is(host)) game.listen = host;
        var inner = $"{game.listen}:{game.port}";
        game.Backend = await TestBackend.Start(
            $"--GameServers:harbour:Address={(host == null ? inner : $"{host}:{game.port}")}", $"--GameServers:harbour:InnerAddress={inner}",
            $"--GameServers:harbour:Key={TestBackend.ServerKey}", $"--StandIns={hasStandIns}",
            // The limits count in real time, which runs slower than the game's.
            "--Limits:PollsPerMinute=60000", "--Limits:WritesPerMinute=60000", "--Limits:AddressBurst=1000");
        game.options = new BackendOptions(game.Backend.Url) { GameServer = host == null ? null : inner };
        game.StartServer();
        if (hasStandIns) game.RestartCrew();
        return game;
    }

    public void StartServer()
    {
        var backend = new BackendSettings { Url = Backend.Url, Name = "harbour", Key = TestBackend.ServerKey };
        Server = new Server.GameServer(ShownClient.Data, new ServerSettings { Listen = listen, Port = port, Backend = backend }, Air?.Plug(), log: Quiet("server"));
        Assert.True(Server.Start());
        if (Air != null) probed = new TestGameServer(port);
    }

    public void StopServer()
    {
        probed?.Dispose();
        Server?.Dispose();
        Server = null;
    }

    public void RestartCrew()
    {
        Crew?.Dispose();
        Crew = new Crew(
            ShownClient.Data, options, TestBackend.ServerKey, number => standInSecrets.TryGetValue(number, out var kept) ? kept : standInSecrets[number] = new(),
            Air == null ? null : Air.Plug, Quiet);
    }

    /// <summary>A window that has gone through start-up and log-in.</summary>
    public async Task<ShownClient> Open(ISecretStore? secrets = null)
    {
        var client = new ShownClient(Backend, $"player {clients.Count + 1}", secrets, options);
        if (Air != null) client.Do(() => client.Peer.Network.Transport = Air.Plug());
        Add(client);
        await Until(() => client.IsOpen("front/start") && client.IsSeen("guestButton"));
        client.Strike(Key.Enter);
        await Until(() => client.Facade.IsInMatch || !client.IsOpen("front/start") && !client.IsOpen("front/wait"));
        return client;
    }

    /// <summary>A window that begins to start up.</summary>
    public ShownClient Add(ShownClient client)
    {
        clients.Add(client);
        client.Do(() => client.Peer.Scenes.Load(SceneNames.Start));
        return client;
    }

    /// <summary>The window is gone without a word to the backend, and the same player starts another.</summary>
    public async Task<ShownClient> Reopen(ShownClient client, double afterSeconds = 0)
    {
        Close(client);
        await Pass(afterSeconds);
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

    public async Task Pass(double seconds)
    {
        var end = Backend.Time.GetUtcNow().AddSeconds(seconds);
        await Until(() => Backend.Time.GetUtcNow() >= end);
    }

    public Task Until(Func<bool> condition, [CallerArgumentExpression(nameof(condition))] string goal = "")
    {
        return Patience.Until(condition, Pass, goal, () => string.Join(" | ", clients.Select(Describe)));

        Task Pass()
        {
            Frame();
            // What is on its way over a real socket can't be counted: there the clock keeps to the machine's.
            return Air == null && clients.Exists(static client => client.Facade.IsInMatch) ? Task.Delay(TimeSpan.FromSeconds(FrameSeconds)) : Task.CompletedTask;
        }
    }

    public async ValueTask DisposeAsync()
    {
        Crew?.Dispose();
        StopServer();
        await Backend.DisposeAsync();
        foreach (var client in clients.ToArray()) Close(client);
    }

    static Log Quiet(string name) => new(name, (level, text) => TestContext.Current.TestOutputHelper?.WriteLine($"{name} {level}: {text}"));

    static string Describe(ShownClient client) =>
        $"{string.Join(", ", client.Screens.Open.Where(static screen => screen.IsActive).Select(static screen => screen.Name))}: {client.Text("errorText")}";

    public void Close(ShownClient client)
    {
        clients.Remove(client);
        client.Do(client.Manager.StopClient);
        client.Dispose();
    }

    void Frame()
    {
        Backend.Time.Advance(TimeSpan.FromSeconds(FrameSeconds));
        Air?.Advance(FrameSeconds);
        Server?.Frame();
        Crew?.Frame(FrameSeconds);
        // Without sockets to serve, clients can do with fewer frames than the server's ticks.
        var ticks = Air == null ? 1 : TicksAFrameInMemory;
        if (++tick % ticks != 0) return;
        foreach (var client in clients)
            if (client != Frozen) client.Peer.Frame(ticks * FrameSeconds);
    }
}
