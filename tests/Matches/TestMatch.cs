using Tidehold.Engine;
using Tidehold.Engine.Content;
using Tidehold.Engine.Net;
using Tidehold.Engine.Storage;
using Tidehold.Game;
using Tidehold.Game.Net;
using Tidehold.Game.Simulation;
using Tidehold.Server;

namespace Tidehold.Matches.Tests;

/// <summary>
/// A real server and real clients from their own start-up, on a network in memory and in one virtual time:
/// <c>using var match = TestMatch.Start(players: 2);</c> An error in the log of any of them fails the test at its end.
/// </summary>
public sealed class TestMatch : IDisposable
{
    /// <summary>Acceptance, heroes, loading, and the building of the battlefield.</summary>
    const double LongestStart = 40;

    public static readonly GameData Data = new(ContentFolder.Find());

    readonly List<TestPlayer> players = [];
    readonly TestLog log = new("server");

    TestMatch(RoomSettings settings)
    {
        Server = new GameServer(Data, new ServerSettings { Rooms = settings }, Air.Plug(), log: log.Log);
        Assert.True(Server.Start());
    }

    /// <summary>What lies between them: it can be slow and lose packets.</summary>
    public MemoryNetwork Air { get; } = new();

    public GameServer Server { get; }
    public TideholdNetworkManager Manager => Server.Manager;
    public IReadOnlyList<TestPlayer> Players => players;

    /// <summary>The server's room.</summary>
    public Gameroom Room => Assert.Single(Manager.gamerooms.Values);

    /// <summary>The server's match.</summary>
    public GameplayManager Match => Room.gameplayManager!;

    /// <summary>The server's first hero of each side.</summary>
    public HeroBase Blue => Match.blueHeroes[0];
    public HeroBase Red => Match.redHeroes[0];

    /// <summary>A match in which the heroes may walk. The first half of the players is blue.</summary>
    /// <param name="players">2, 6 or 10.</param>
    /// <param name="heroes">Whom they play, in their order; who has no choice takes what is free.</param>
    public static TestMatch Start(int players = 2, params string[] heroes)
    {
        var match = Open(players / 2);
        for (var i = 0; i < players; i++) match.Join([.. heroes.Skip(i).Take(1), .. Data.Catalogue.Heroes.Select(hero => hero.TargetName)]);
        match.RunUntil(() => match.Manager.gamerooms.Values.FirstOrDefault()?.gameplayManager is { isCompleteInitialize: true }, LongestStart);
        match.RunUntil(() => !match.Blue.isFrosting, within: 10);
        return match;
    }

    /// <summary>A server that nobody has come to yet.</summary>
    public static TestMatch Open(int teamSize = 1, bool observers = false) =>
        new(new RoomSettings { Ticketless = true, TeamSize = teamSize, Observers = observers });

    /// <summary>A client that connects; with heroes to choose from it goes the whole way into a match by itself.</summary>
    public TestPlayer Join(params string[] heroes) => Join(new TestPlayer($"player {players.Count + 1}", Data, Air.Plug(), new MemorySecretStore(), heroes));

    /// <summary>Starts a client anew in the place of one that was killed.</summary>
    public TestPlayer Return(TestPlayer killed)
    {
        players.Remove(killed);
        return Join(killed.Again(Data, Air.Plug()));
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

    /// <summary>Does something on the server.</summary>
    public void Do(Action action) => Server.Peer.Run(action);

    public void ExpectError(string text) => log.ExpectError(text);

    public void Dispose()
    {
        foreach (var player in players) player.Dispose();
        Server.Dispose();
        log.AssertQuiet();
    }

    TestPlayer Join(TestPlayer player)
    {
        players.Add(player);
        player.Do(() => player.Manager.Play());
        Run(0.2);
        return player;
    }
}
