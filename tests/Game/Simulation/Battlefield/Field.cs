using Tidehold.Engine;
using Tidehold.Engine.Content;
using Tidehold.Engine.Net;
using Tidehold.Game.Net;
using Tidehold.Game.Simulation;
using Tidehold.Game.Simulation.Maps;
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Tests.Simulation;

/// <summary>The real battlefield on a server of its own, without players, at twenty frames a second.</summary>
public sealed class Field : IDisposable
{
    public const string Room = "field";

    static readonly Lazy<BattlefieldBuilder> builder = new(() =>
    {
        var content = ContentFolder.Find();
        var map = BattleMap.Read(content)!;
        var units = new UnitCatalogue(content);
        content.ThrowIfWrong();
        return new BattlefieldBuilder(map, new MapGround(map), new BattlefieldTemplates(units), units.Waves!);
    });

    readonly List<string> errors = [];

    public Field()
    {
        Peer = new Peer("field", log: new Log("field", (level, text) =>
        {
            if (level == LogLevel.Error) errors.Add(text);
        }));
        Sent = new SentCalls(Peer);
        var manager = TideholdNetworkManager.Create(Peer);
        manager.isServer = true;
        Peer.Network.Transport = new MemoryNetwork().Plug();
        Peer.Network.Calls = RemoteCalls.All;
        builder.Value.Templates.Register(Peer.Network.Templates);
        Peer.Scenes.Define(SceneNames.Match, builder.Value.Build);
        var load = Peer.Run(() =>
        {
            Peer.Network.StartServer();
            return Peer.Scenes.Load(SceneNames.Match);
        });
        Peer.Frame(0);
        Scene = load.Scene!;
        Match = Peer.Run(() => Scene.Create("match", made => made.Add<GameplayManager>())).Get<GameplayManager>()!;
        manager.gamerooms[Room] = new Gameroom([], [], Room) { gameplayManager = Match };
        Ground = Scene.Find<Battlefield>()!;
        Peer.Run(Begin);
        while (Ground.Red.TowerManagers[^1].towers.Count < 3) Peer.Frame(0);
        Match.isCompleteInitialize = true;
    }

    public Peer Peer { get; }
    public Scene Scene { get; }
    public SentCalls Sent { get; }
    public GameplayManager Match { get; }
    public Battlefield Ground { get; }
    public Dictionary<Fraction, Nexus> Nexus { get; } = [];
    public Fraction? Winner { get; private set; }

    public static Fraction Other(Fraction side) => side == Fraction.Blue ? Fraction.Red : Fraction.Blue;

    public void Play(double seconds)
    {
        for (var left = (int)Math.Round(seconds * TickRate); left > 0; left--) Step();
    }

    public void Dispose()
    {
        Sent.Dispose();
        Peer.Dispose();
        Assert.Empty(errors);
    }

    void Step()
    {
        Match.gameTick++;
        Peer.Run(Tick);
        Peer.Frame(1 / TickRate);
    }

    void Tick()
    {
        foreach (var spawner in Ground.Blue.MinionSpawners.Concat(Ground.Red.MinionSpawners))
        {
            if (Match.gameTick == 200) spawner.StartAutoSpawn();
            spawner.OnTick();
            if (Match.gameTick == 6000) spawner.ChangeToCannonWave();
            if (Match.gameTick % 1200 == 0) spawner.LevelUpAllMinion(Match.gameTick);
        }
    }

    void Begin()
    {
        Ground.Join(Room);
        foreach (var half in (BattlefieldSide[])[Ground.Blue, Ground.Red])
        {
            var nexus = Nexus[half.Fraction] = Spawn<Nexus>(half.Nexus, half.NexusPlace);
            nexus.AddUniqueBuff(new ImmortalBuff(BuffID_Immortal, -1));
            nexus.onDestroy.Add(() => Winner ??= Other(half.Fraction));
            Spawn<FountainGuardian>(half.Guardian, half.GuardianPlace);
            foreach (var towers in half.TowerManagers)
            {
                towers.Run(towers.Spawn());
                towers.onAllTowerDestroy.Add(Ground.Of(Other(half.Fraction)).MinionSpawners[(int)towers.laneType].SetSuperMinionSpawn);
                towers.onAllTowerDestroy.Add(side => Nexus[side].RemoveBuff(BuffID_Immortal));
            }
        }
    }

    T Spawn<T>(Template template, SceneObject place) where T : LivingEntity
    {
        var made = Scene.Create(template, place.Position, place.Rotation);
        var unit = made.Get<T>()!;
        unit.gameRoomID = Room;
        Peer.Network.Server!.Spawn(made);
        return unit;
    }
}
