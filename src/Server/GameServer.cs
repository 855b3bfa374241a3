using Tidehold.API;
using Tidehold.Engine;
using Tidehold.Engine.Net;
using Tidehold.Game;
using Tidehold.Game.Net;

namespace Tidehold.Server;

/// <summary>A game server with all its matches. Its time goes in even frames, which whoever runs it calls.</summary>
public sealed class GameServer : IDisposable
{
    public const double FrameSeconds = 0.05;

    /// <param name="transport">UDP unless a test has something else.</param>
    public GameServer(GameData data, ServerSettings settings, ITransport? transport = null, int seed = 0, Log? log = null)
    {
        Peer = new Peer("server", seed, log);
        Manager = GamePeer.SetUp(Peer, data);
        Manager.settings = settings.Rooms;
        if (settings.Backend is { } backend)
        {
            var service = new Service(backend.Url, backend.Url, backend.Url, backend.Url, "") { adminKey = backend.Key };
            Manager.backend = new RemoteRoomBackend(service, backend.Name, Peer.Log);
        }
        Peer.Network.Port = settings.Port;
        if (transport != null) Peer.Network.Transport = transport;
    }

    public Peer Peer { get; }
    public TideholdNetworkManager Manager { get; }

    /// <summary>Opens the port; false, with a line in the log, when another program has it.</summary>
    public bool Start() => Peer.Run(Peer.Network.StartServer);

    public void Frame() => Peer.Frame(FrameSeconds);

    public void Dispose()
    {
        Peer.Run(Peer.Network.StopServer);
        Peer.Dispose();
    }
}
