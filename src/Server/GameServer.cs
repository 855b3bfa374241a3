using System.Net;
using Tidehold.API;
using Tidehold.Engine;
using Tidehold.Engine.Net;
using Tidehold.Game;
using Tidehold.Game.Net;
using Tidehold.Model;
using Tidehold.Server.Agones;

namespace Tidehold.Server;

/// <summary>A game server with all its matches. It runs in fixed frames, which its host calls.</summary>
public sealed class GameServer : IDisposable
{
    public const double FrameSeconds = 0.05;

    /// <summary>Shorter than a client's, since players wait to be admitted while a request hangs.</summary>
    static readonly TimeSpan BackendTimeout = TimeSpan.FromSeconds(5);

    readonly RemoteRoomBackend? remote;
    readonly bool isInFleet;

    /// <param name="transport">UDP unless a test has something else.</param>
    public GameServer(GameData data, ServerSettings settings, ITransport? transport = null, int seed = 0, Log? log = null)
    {
        Peer = new Peer("server", seed, log);
        Manager = GamePeer.SetUp(Peer, data);
        Manager.settings = settings.Rooms;
        Peer.Network.Port = settings.Port;
        isInFleet = settings.Agones != null;
        Peer.Network.Transport = transport ?? new LiteNetTransport { ListenAddress = IPAddress.Parse(settings.Listen) };

        if (settings.Agones is { } agones)
        {
            var config = AllocatorConfig.Read(agones.ConfigFile, Peer.Log);
            remote = UseBackend(new BackendSettings { Url = config.DirectorUrl, Key = agones.Key });
            Add("Agones", new GSAllocatorManager(config, this, remote), new TDHAgonesSDKWrapper(new SidecarClient(agones.Sidecar), this));
        }
        else if (settings.Backend is { } backend)
        {
            remote = UseBackend(backend);
            Add(nameof(UsageReporter), new UsageReporter(Manager, remote));
        }
    }

    public Peer Peer { get; }
    public TideholdNetworkManager Manager { get; }

    /// <summary>Match reports that the backend hasn't taken yet.</summary>
    public int PendingReports => remote?.PendingReports ?? 0;

    /// <summary>Set once the server wants its process to end.</summary>
    public int? ExitCode { get; private set; }

    /// <summary>Opens the port; false, with a line in the log, when it can't. A fleet server opens it later, when it learns which.</summary>
    public bool Start() => isInFleet || Listen();

    public void Frame() => Peer.Frame(FrameSeconds);

    /// <summary>Closes the port and reports the open matches as ended. Keep calling frames until no report is pending.</summary>
    public void Stop() => Peer.Run(() =>
    {
        remote?.IsHurried = true;
        foreach (var matchID in Manager.inComingMatchID.ToArray()) Manager.EndAbnormally(matchID, MatchFailure.ServerStopped);
        foreach (var room in Manager.gamerooms.Values.ToArray()) Manager.RemoveRoom(room);
        Peer.Network.StopServer();
    });

    public void Dispose()
    {
        Peer.Run(Peer.Network.StopServer);
        Peer.Dispose();
    }

    internal bool Listen()
    {
        var isListening = Peer.Run(Peer.Network.StartServer);
        if (isListening) Peer.Log.Info($"Listening on port {Peer.Network.Port}");
        else ExitCode = 1;
        return isListening;
    }

    internal void Exit() => ExitCode ??= 0;

    internal void Fail(string why)
    {
        Peer.Log.Error(why);
        ExitCode = 1;
    }

    RemoteRoomBackend UseBackend(BackendSettings settings)
    {
        var backend = new RemoteRoomBackend(Service.ForGameServer(settings.Url, settings.Key), settings.Name, Peer.Log);
        Peer.Run(() => WebService.timeout = BackendTimeout);
        Manager.backend = backend;
        return backend;
    }

    void Add(string name, params Component[] components) => Peer.Run(() => Peer.Scenes.Lasting.Create(name, made =>
    {
        foreach (var component in components) made.Add(component);
    }));
}
