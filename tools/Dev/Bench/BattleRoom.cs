/*
 * Builds a running match on a GameServer in this process and keeps it under full load. The
 * constructor admits the connections, opens the room, runs frames until the match is initialized,
 * and only then lets Muster place minions and arm heroes, as both need the loaded scene. After
 * that each Tick orders attacks and runs one frame. The lists of heroes and minions are filled
 * once by Muster and read by CommandHeroes on each Tick.
 */
using Tidehold.Engine.Content;
using Tidehold.Engine.Net;
using Tidehold.Game;
using Tidehold.Server;
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Dev.Bench;

/// <summary>
/// The heaviest minute of a match, without end: 10 heroes, 60 minions and 22 structures, everybody in a fight and nobody
/// dying, told to ten players.
/// </summary>
public sealed class BattleRoom : IDisposable
{
    const string Room = "bench";
    const int Players = 10, MinionsALane = 10;

    static readonly int[] buffsOfHeroes = [BuffID_K9Katana, BuffID_ObuHammer, BuffID_HellBlade_MainPassive, BuffID_HazeVeil, BuffID_Boots_Speed];

    readonly GameServer server;
    readonly List<HeroBase> heroes = [];
    readonly List<Minion> minions = [];

    public BattleRoom()
    {
        var data = new GameData(ContentFolder.Find());
        server = new GameServer(data, new ServerSettings(), new SilentTransport(Players), log: new Log(Room) { Least = LogLevel.Error });
        server.Start();
        server.Frame();
        server.Peer.Run(() =>
        {
            foreach (var connection in Connections.ToArray()) server.Peer.Network.Server!.Admit(connection);
            OpenRoom([.. data.Catalogue.Heroes.Select(static hero => hero.TargetName)]);
        });
        while (Match is not { isCompleteInitialize: true }) server.Frame();
        server.Peer.Run(Muster);
    }

    /// <summary>Bytes that the players were sent so far.</summary>
    public long BytesSent => Connections.Sum(static connection => connection.BytesSent);

    IReadOnlyList<Connection> Connections => server.Peer.Network.Server!.Connections;
    /// <summary>
    /// Looks the room up by name, so OpenRoom must have run; the result is null until loading has
    /// made the manager.
    /// </summary>
    GameplayManager? Match => server.Manager.gamerooms[Room].gameplayManager;

    /// <summary>One step of 0.05 s, with all that is sent.</summary>
    public void Tick()
    {
        server.Peer.Run(CommandHeroes);
        server.Frame();
    }

    public void Dispose() => server.Dispose();

    void OpenRoom(string[] names)
    {
        PlayerTidehold[] players = [.. Connections.Select(static connection => connection.Player!.Object.Get<PlayerTidehold>()!)];
        var room = server.Manager.gamerooms[Room] = new Gameroom([.. players[..5]], [.. players[5..]], Room);
        // The first five play Blue and the rest Red, as in the Gameroom above. With fewer than ten
        // hero names the modulo starts again from the first. Describe is called only after these
        // values are set.
        for (var i = 0; i < Players; i++)
            (players[i].userID, players[i].selectedHero, players[i].currentFraction) = ($"{i}", names[i % names.Length], i < 5 ? Fraction.Blue : Fraction.Red);
        var load = server.Manager.LoadGameSceneLobby(room, [.. players.Select(static player => player.Describe())]);
        server.Manager.Run(load);
        server.Manager.Run(Begin());

        IEnumerator<Wait> Begin()
        {
            yield return Wait.Until(() => room.gameplayManager != null);
            room.gameplayManager!.initialized = true;
        }
    }

    /// <summary>Each structure has an enemy at its foot, the others meet in the middle of the lanes.</summary>
    void Muster()
    {
        var field = Match!.Scene.Find<Battlefield>()!;
        Tower[] structures = [.. Match.Scene.Roots.Select(static root => root.Get<Tower>()).OfType<Tower>()];
        foreach (var structure in structures)
        {
            // Without immortality the structures can be hurt, and the huge health keeps them
            // standing.
            structure.RemoveBuff(BuffID_Immortal);
            Toughen(structure.normalStats);
        }
        foreach (var side in (BattlefieldSide[])[field.Blue, field.Red])
        {
            // Each minion takes one enemy structure until none is left. If 11 of the 22 are the
            // enemy's, lane 0 sends all 10 minions to structures and lane 1 sends one; the other
            // 19 go to the middle of lanes 1 and 2.
            var targets = new Stack<Tower>(structures.Where(tower => tower.fraction != side.Fraction));
            for (var at = 0; at < side.MinionSpawners.Length; at++)
            {
                var lane = side.MinionSpawners[at];
                for (var i = 0; i < MinionsALane; i++)
                {
                    var place = targets.TryPop(out var target) ? target.Object.Position + new Vector3(2, 0, 0) : MiddleOf(field, at);
                    minions.Add(Spawn(lane, lane.spawnEntitySettings[i % lane.spawnEntitySettings.Count].spawnPrefab, place));
                }
                // Keeps the spawner from sending waves of its own, so that the number of minions
                // stays the same.
                lane.spawnCooldown = int.MaxValue;
            }
        }
        foreach (var player in Match.allPlayers) Arm(player.hero!, field);
    }

    /// <summary>
    /// Both sides use Blue's waypoints, so that they meet at one point; of 7 waypoints it is the
    /// one at index 3.
    /// </summary>
    static Vector3 MiddleOf(Battlefield field, int lane) => field.Blue.MinionSpawners[lane].waypoint[field.Blue.MinionSpawners[lane].waypoint.Count / 2];

    Minion Spawn(LaneMinionSpawner lane, Template kind, Vector3 place)
    {
        var made = lane.Scene.Create(kind, place);
        var minion = made.Get<Minion>()!;
        minion.gameRoomID = Room;
        // Toughen writes into a new BasicStats, which the with expression puts into a new
        // dataBase, so the one that the minion was made with keeps its own stats.
        var stats = new BasicStats(minion.dataBase!.stats.stats);
        Toughen(stats);
        minion.dataBase = minion.dataBase with { stats = stats };
        server.Peer.Network.Server!.Spawn(made);
        return minion;
    }

    static void Toughen(BasicStats stats) => stats[StatsType.health] = stats[StatsType.maxHealth] = 1e9f;

    /// <summary>The usual burden of a hero in the middle of a match, and a place among the minions of a lane.</summary>
    void Arm(HeroBase hero, Battlefield field)
    {
        foreach (var id in buffsOfHeroes) hero.AddUniqueBuff(new PermanentBuff(id, hero, removeWhenDead: false));
        hero.AddUniqueBuff(new RedBuff(hero, -1));
        hero.AddUniqueBuff(new BlueBuff(hero, -1));
        Toughen(hero.normalStats);
        // Count is still without this hero, so heroes go by turns to lanes 1 and 2: 0 gives lane
        // 1, 1 gives lane 2, 2 gives lane 1 again.
        hero.Warp(MiddleOf(field, 1 + heroes.Count % 2));
        heroes.Add(hero);
    }

    /// <summary>Every player holds his attack button down.</summary>
    void CommandHeroes()
    {
        foreach (var hero in heroes)
        {
            if (hero.isAttacking || hero.noCommandTick > 0) continue;
            Minion? nearest = null;
            // Squared distances are enough to compare; on a tie the minion earlier in the list
            // stays.
            foreach (var minion in minions)
                if (minion.fraction != hero.fraction && (nearest == null || Distance(minion) < Distance(nearest))) nearest = minion;
            hero.AttackResponseManager(null, nearest?.Object);

            float Distance(Minion minion) => Vector3.DistanceSquared(minion.Object.Position, hero.Object.Position);
        }
    }
}
