using Tidehold.Engine;
using Tidehold.Engine.Content;
using Tidehold.Engine.Net;
using Tidehold.Game.Net;
using Tidehold.Game.Simulation;
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Tests.Simulation;

/// <summary>The real battlefield on a server of its own, without players, at twenty frames a second from the start of its clock.</summary>
public sealed class Field : IDisposable
{
    public const string Room = "field";

    static readonly Lazy<GameData> data = new(() => new GameData(ContentFolder.Find()));

    readonly List<string> errors = [];

    public Field()
    {
        Peer = new Peer("field", log: new Log("field", (level, text) =>
        {
            if (level == LogLevel.Error) errors.Add(text);
        }));
        Sent = new SentCalls(Peer);
        var manager = GamePeer.SetUp(Peer, data.Value);
        Peer.Network.Transport = new MemoryNetwork().Plug();
        var load = Peer.Run(() =>
        {
            Peer.Network.StartServer();
            return Peer.Scenes.Load(SceneNames.Match);
        });
        Peer.Frame(0);
        Scene = load.Scene!;
        var room = manager.gamerooms[Room] = new Gameroom([], [], Room);
        Peer.Run(() => room.AssignGameScene(Scene, []));
        Match = room.gameplayManager!;
        Match.initialized = true;
        while (!Match.isCompleteInitialize) Peer.Frame(1 / TickRate);
        Ground = Scene.Find<Battlefield>()!;
    }

    public Peer Peer { get; }
    public Scene Scene { get; }
    public SentCalls Sent { get; }
    public GameplayManager Match { get; }
    public Battlefield Ground { get; }

    public void Play(double seconds)
    {
        for (var left = (int)Math.Round(seconds * TickRate); left > 0; left--) Peer.Frame(1 / TickRate);
    }

    public void Dispose()
    {
        Sent.Dispose();
        Peer.Dispose();
        Assert.Empty(errors);
    }
}
