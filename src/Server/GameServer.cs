using System.Net;
using Tidehold.API;
using Tidehold.Engine;
using Tidehold.Engine.Net;
using Tidehold.Game;
using Tidehold.Game.Net;
using Tidehold.Model;

namespace Tidehold.Server;

/// <summary>A game server with all its matches. It runs in fixed frames, which its host calls.</summary>
public sealed class GameServer : IDisposable
{
    public const double FrameSeconds = 0.05;

    /// <summary>Shorter than a client's, since players wait to be admitted while a request hangs.</summary>
    static readonly TimeSpan BackendTimeout = TimeSpan.FromSeconds(5);

    readonly RemoteRoomBackend? remote;

    /// <param name="transport">UDP unless a test has something else.</param>
    public GameServer(GameData data, ServerSettings settings, ITransport? transport = null, int seed = 0, Log? log = null)
    {
        Peer = new Peer("server", seed, log);
        Manager = GamePeer.SetUp(Peer, data);
        Manager.settings = settings.Rooms;
        Peer.Network.Port = settings.Port;
        Peer.Network.Transport = transport ?? new LiteNetTransport { ListenAddress = IPAddress.Parse(settings.Listen) };
        if (settings.Backend is not { } backend) return;

        var service = new Service(backend.Url, backend.Url, backend.Url, backend.Url, "") { adminKey = backend.Key };
        Manager.backend = remote = new RemoteRoomBackend(service, backend.Name, Peer.Log);
        Peer.Run(() =>
        {
            WebService.timeout = BackendTimeout;
            Peer.Scenes.Lasting.Create(nameof(UsageReporter), made => made.Add(new UsageReporter(Manager, remote)));
        });
    }

    public Peer Peer { get; }
    public TideholdNetworkManager Manager { get; }

    /// <summary>Match reports that the backend hasn't taken yet.</summary>
    public int PendingReports => remote?.PendingReports ?? 0;

    /// <summary>Opens the port; false, with a line in the log, when it can't.</summary>
    public bool Start() => Peer.Run(Peer.Network.StartServer);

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
}
