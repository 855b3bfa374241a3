using Tidehold.Engine.Ground;
using Tidehold.Engine.Net;
using Tidehold.Engine.Timelines;
using Tidehold.Game.Net;

namespace Tidehold.Game.Tests.Simulation;

/// <summary>
/// A server with one match, in which units stand where a test puts them. What the match tells its players is in
/// <see cref="Sent"/>. At the end an error that the test did not expect fails it.
/// </summary>
public sealed class Arena : IDisposable
{
    public const string Room = "room";

    public static readonly Game.Catalogue.GameCatalogue Catalogue = new(Engine.Content.ContentFolder.Find());

    readonly TestLog log = new("arena");

    public Arena(bool isClient = false)
    {
        Peer = new Peer("arena", log: log.Log);
        Sent = new SentCalls(Peer);
        var manager = TideholdNetworkManager.Create(Peer);
        (manager.isServer, manager.isClient) = (!isClient, isClient);
        Peer.Install(Items.Shelf.All);
        Peer.Network.Transport = new MemoryNetwork().Plug();
        Peer.Network.Calls = RemoteCalls.All;
        if (!isClient) Peer.Run(Peer.Network.StartServer);
        Match = Create("match", made => made.Add<GameplayManager>()).Get<GameplayManager>()!;
        manager.gamerooms[Room] = new Gameroom([], [], Room) { gameplayManager = Match };
    }

    public Peer Peer { get; }
    public SentCalls Sent { get; }
    public GameplayManager Match { get; }

    /// <summary>A plain unit: 1000 health, 100 damage, no defence, reach 2, unless the test says otherwise.</summary>
    public LivingEntity Unit(Fraction side, float x = 0, float z = 0, params (StatsType, float)[] stats) =>
        Add<LivingEntity>(side, x, z, stats);

    /// <summary>A hero with a player's controller.</summary>
    public HeroBase Hero(Fraction side, float x = 0, float z = 0, params (StatsType, float)[] stats) =>
        Add<HeroBase>(side, x, z, stats);

    public T Add<T>(Fraction side, float x = 0, float z = 0, params (StatsType, float)[] stats) where T : LivingEntity, new()
    {
        var numbers = new BasicStats
        {
            [StatsType.health] = 1000,
            [StatsType.maxHealth] = 1000,
            [StatsType.mana] = 500,
            [StatsType.maxMana] = 500,
            [StatsType.walkSpeed] = 390,
            [StatsType.attackSpeed] = 100,
            [StatsType.physicalDamage] = 100,
            [StatsType.criticalMultiplier] = 100,
            [StatsType.healingRate] = 1,
            [StatsType.attackDuration] = 10,
            [StatsType.attackCooldown] = 10,
            [StatsType.attackRange] = 2,
        };
        foreach (var (slot, value) in stats) numbers[slot] = value;
        if (!stats.Any(given => given.Item1 == StatsType.health)) numbers[StatsType.health] = numbers[StatsType.maxHealth];

        var unit = new T { fraction = side, gameRoomID = Room, dataBase = new BasicStatDatabase("Test", numbers), detectionDistance = 8 };
        var made = Create($"{side} {typeof(T).Name}", made =>
        {
            made.Position = new Vector3(x, 0, z);
            made.Add<NetObject>();
            made.Add<EntityNetController>();
            if (unit is HeroBase hero) (hero.playerController, hero.catalogue) = (made.Add<PlayerControllerTidehold>(), Catalogue);
            made.Layer = Layers.LivingEntity;
            if (unit is Tower) made.Tag = "Tower";
            made.Add(new Collider(Shape.Disc(0.5f)));
            made.Add(new ActionPlayer(unit is HeroBase ? HeroActions.Common : UnitActions.Common, UnitActions.Behaviour));
            if (unit is not Tower) made.Add<NavAgent>();
            unit.model = made.AddChild("Model");
            made.Add(unit);
        });
        Spawn(made);
        Peer.Frame(0);
        Sent.Clear();
        return unit;
    }

    public SceneObject Create(string name, Action<SceneObject> build) => Peer.Run(() => Peer.Scenes.Active.Create(name, build));

    /// <summary>Makes a template known to the players, so that copies of it can be spawned.</summary>
    public Template Known(Template template)
    {
        Peer.Network.Templates.Add(template);
        return template;
    }

    void Spawn(SceneObject made)
    {
        Known(new Template(made.Name, _ => { }));
        Peer.Run(() => Peer.Network.Server?.Spawn(made));
    }

    public void Run(Action action) => Peer.Run(action);
    public T Run<T>(Func<T> action) => Peer.Run(action);

    /// <summary>Gives one unit steps of its own while all others stand still.</summary>
    public void Step(LivingEntity unit, int steps = 1)
    {
        for (var i = 0; i < steps; i++) Peer.Run(unit.Tick);
    }

    /// <summary>Lets the whole match go on.</summary>
    public void Play(double seconds)
    {
        for (var frames = (int)Math.Round(seconds * 20); frames > 0; frames--) Peer.Frame(0.05);
    }

    /// <summary>Lets the whole match go on until something has come about.</summary>
    public void PlayUntil(Func<bool> condition)
    {
        for (var frames = 0; !condition(); frames++)
        {
            Assert.True(frames < 2400, "Not within two minutes.");
            Play(0.05);
        }
    }

    /// <summary>The names of the calls sent since the test's last look, as one text.</summary>
    public string Told()
    {
        var told = string.Join(" ", Sent.All.Select(call => call.Method));
        Sent.Clear();
        return told;
    }

    public void ExpectError(string text) => log.ExpectError(text);

    public void Dispose()
    {
        Sent.Dispose();
        Peer.Dispose();
        log.AssertQuiet();
    }
}
