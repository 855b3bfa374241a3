using Tidehold.Engine.Content;
using Tidehold.Engine.Net;
using Tidehold.Engine.Storage;
using Tidehold.Engine.Widgets;
using Tidehold.Game;
using Tidehold.Server;

namespace Tidehold.Matches.Tests;

/// <summary>
/// A real server and real clients from their own start-up, on a network in memory and in one virtual time:
/// <c>using var match = TestMatch.Start(players: 2);</c> An error in the log of any of them fails the test at its end.
/// </summary>
public sealed class TestMatch : IDisposable
{
    /// <summary>Acceptance, heroes, loading, and the building of the battlefield.</summary>
    const double LongestStart = 25;

    /// <summary>How long tests wait for a dead hero to respawn.</summary>
    public const double LongestDeath = 120;

    readonly List<TestPlayer> players = [];
    readonly TestLog log = new("server");

    TestMatch(RoomSettings settings)
    {
        Server = new GameServer(Data, new ServerSettings { Rooms = settings }, Air.Plug(), log: log.Log);
        Assert.True(Server.Start());
    }

    /// <summary>The game's content, read once for all tests.</summary>
    public static GameData Data { get; } = new(ContentFolder.Find());

    /// <summary>What lies between them: it can be slow and lose packets.</summary>
    public MemoryNetwork Air { get; } = new();

    public GameServer Server { get; }
    public TideholdNetworkManager Manager => Server.Manager;
    public IReadOnlyList<TestPlayer> Players => players;

    /// <summary>What the server told the players since the match began.</summary>
    public SentCalls Sent { get; private set; } = null!;

    /// <summary>What the server warned of.</summary>
    public IReadOnlyList<string> Warnings => log.Warnings;

    /// <summary>The server's one room.</summary>
    public Gameroom Room => Assert.Single(Manager.gamerooms.Values);

    /// <summary>The match that <see cref="Start"/> brought about, as the server has it.</summary>
    public GameplayManager Match { get; private set; } = null!;

    /// <summary>The server's first hero of each side.</summary>
    public HeroBase Blue => Match.blueHeroes[0];
    public HeroBase Red => Match.redHeroes[0];

    /// <summary>All of the server's units.</summary>
    public IEnumerable<LivingEntity> Units =>
        Server.Peer.Network.Server!.Spawned.Values.Select(spawned => spawned.Object.Get<LivingEntity>()).OfType<LivingEntity>();

    /// <summary>A match whose clock has begun to run. The first half of the players is blue. Nobody steers the heroes.</summary>
    /// <param name="players">2, 6 or 10.</param>
    /// <param name="heroes">Whom they play, in their order; the others take what is free.</param>
    public static TestMatch Start(int players = 2, params string[] heroes)
    {
        var match = Open(players / 2);
        for (var i = 0; i < players; i++) match.Join([.. heroes.Skip(i).Take(1), .. Data.Catalogue.Heroes.Select(hero => hero.TargetName)]);
        match.RunUntil(() => match.Manager.gamerooms.Values.FirstOrDefault()?.gameplayManager is { isCompleteInitialize: true }, LongestStart);
        match.Match = match.Room.gameplayManager!;
        match.Sent = new SentCalls(match.Server.Peer);
        return match;
    }

    /// <summary>A server that nobody has come to yet.</summary>
    public static TestMatch Open(int teamSize = 1, bool observers = false) =>
        new(new RoomSettings { Ticketless = true, TeamSize = teamSize, Observers = observers });

    /// <summary>A client that connects; with heroes to choose from it goes the whole way into a match by itself.</summary>
    public TestPlayer Join(params string[] heroes)
    {
        var player = Connect();
        if (heroes.Length > 0) _ = new QuickEntry(player.Manager, heroes);
        Run(0.2);
        return player;
    }

    /// <summary>A client that begins to connect; no time passes.</summary>
    public TestPlayer Connect(Action<TideholdNetworkManager>? prepare = null)
    {
        var player = new TestPlayer($"player {players.Count + 1}", Air.Plug(), new MemorySecretStore());
        players.Add(player);
        player.Do(() => prepare?.Invoke(player.Manager));
        player.Do(player.Manager.Play);
        return player;
    }

    /// <summary>Ends a player's program as a crash does, without a word to the server.</summary>
    public void Crash(TestPlayer player)
    {
        Air.Cut(player.Peer.Network.Transport);
        player.Dispose();
    }

    /// <summary>Starts a player's program anew; one that still runs crashes first.</summary>
    public TestPlayer Return(TestPlayer player)
    {
        if (!player.HasEnded) Crash(player);
        var again = new TestPlayer(player.Peer.Name, Air.Plug(), player.Peer.Secrets);
        players[players.IndexOf(player)] = again;
        again.Do(again.Manager.Play);
        return again;
    }

    /// <summary>Lets time pass for all.</summary>
    public void Run(double seconds)
    {
        for (var frames = Math.Round(seconds / GameServer.FrameSeconds); frames > 0; frames--)
        {
            Air.Advance(GameServer.FrameSeconds);
            Server.Frame();
            foreach (var player in players) player.Frame(GameServer.FrameSeconds);
        }
    }

    /// <summary>Lets time pass until something has come about; tells how long it took.</summary>
    public double RunUntil(Func<bool> condition, double within)
    {
        var start = Air.Now;
        while (!condition())
        {
            Assert.True(Air.Now - start < within, $"Not within {within} s.");
            Run(GameServer.FrameSeconds);
        }
        return Air.Now - start;
    }

    /// <summary>A player's hands on his screens; everybody's time passes while he uses them.</summary>
    public Hands HandsOf(TestPlayer player) => new PlayerHands(this, player);

    /// <summary>Everybody presses Enter through the three result screens, and is back at the menu.</summary>
    public void LeaveResults()
    {
        foreach (var hands in players.Select(HandsOf))
        {
            RunUntil(() => hands.IsOpen("match/result"), within: 12);
            for (var i = 0; i < 3; i++) hands.Strike(Key.Enter);
        }
        Run(0.2);
    }

    /// <summary>Does something on the server.</summary>
    public void Do(Action action) => Server.Peer.Run(action);

    /// <summary>One unit strikes a hero with all it takes.</summary>
    public void Kill(LivingEntity killer, HeroBase victim) => Do(() =>
        killer.PhysicalDamageCalculation(0, 1e6f, killer, victim, DamageType.Normal_True_Physical_Damage));

    public void ExpectError(string text) => log.ExpectError(text);

    public void Dispose()
    {
        foreach (var player in players) player.Dispose();
        Server.Dispose();
        log.AssertQuiet();
    }

    sealed class PlayerHands(TestMatch match, TestPlayer player) : Hands
    {
        public override Screens Screens => player.Peer.Find<Screens>()!;

        protected override void Step() => match.Run(0.05);
    }
}
