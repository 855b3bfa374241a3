/*
 * Sets up a server peer with one room and fills it with fighting units, for a caller that then
 * steps it and reads how much was sent. The constructor does all the work in a fixed order:
 * manager, scene, server and match, then players and their units. Populate decides where
 * everything stands, and Place builds each unit from a template kept per kind. All of it hangs on
 * the one peer, which Tick advances and Dispose ends.
 */
using System.Numerics;
using Tidehold.Engine;
using Tidehold.Engine.Content;
using Tidehold.Engine.Net;
using Tidehold.Game.Net;
using Tidehold.Game.Simulation;
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Server.Bench;

/// <summary>
/// The heaviest minute of a match, without end: 10 heroes, 60 minions and 22 structures, everybody in a fight and nobody
/// dying, told to ten players.
/// </summary>
public sealed class BattleRoom : IDisposable
{
    const string Room = "bench";
    const float LaneWidth = 40;
    const int Players = 10;

    static readonly int[] buffsOfHeroes = [BuffID_K9Katana, BuffID_ObuHammer, BuffID_HellBlade_MainPassive, BuffID_HazeVeil, BuffID_Boots_Speed];

    readonly UnitCatalogue units = new(ContentFolder.Find());
    readonly Dictionary<string, Template> templates = [];
    readonly Peer peer = new("bench");
    readonly Scene scene;

    public BattleRoom()
    {
        var manager = TideholdNetworkManager.Create(peer);
        manager.isServer = true;
        peer.Scenes.Define(Room, _ => { });
        var load = peer.Scenes.Load(Room);
        // The scene is read from the load only after this frame of no length, and the match and
        // units are created in it.
        peer.Frame(0);
        scene = load.Scene!;
        peer.Run(() =>
        {
            // The transport is set before StartServer, and Connections can be read only once there
            // is a Server.
            peer.Network.Transport = new SilentTransport(Players);
            peer.Network.StartServer();
            var match = scene.Create("match", made => made.Add<GameplayManager>()).Get<GameplayManager>();
            manager.gamerooms[Room] = new Gameroom([], [], Room) { gameplayManager = match };
            VisionThread.instance!.AddGame(Room);
        });
        peer.Frame(0);
        peer.Run(() =>
        {
            foreach (var connection in Connections)
            {
                peer.Network.Server!.Admit(connection);
                // Each connection gets its scene before Populate spawns a hero for it.
                connection.Place = scene;
            }
            Populate();
        });
    }

    /// <summary>Bytes that the players were sent so far.</summary>
    public long BytesSent => Connections.Sum(connection => connection.BytesSent);

    IReadOnlyList<Connection> Connections => peer.Network.Server!.Connections;

    /// <summary>One step of 0.05 s, with all that is sent.</summary>
    public void Tick() => peer.Frame(1 / TickRate);

    public void Dispose() => peer.Dispose();

    /// <summary>Three lanes; in each, two waves and some heroes meet between the first towers.</summary>
    void Populate()
    {
        for (var lane = 0; lane < 3; lane++)
            foreach (var side in (Fraction[])[Fraction.Blue, Fraction.Red])
            {
                // Towers stand 15 apart: 8, 23 and 38 from the middle.
                for (var tier = 1; tier <= 3; tier++) Place<Tower>($"TowerTier{tier}", side, lane, 8 + 15 * (tier - 1), 0);
                // Rows of three: i = 4 stands 2 away and 0 across, while the cannon, i = 9, is
                // alone at 4 away and -1 across.
                for (var i = 0; i < 10; i++)
                    Place<Minion>(i < 6 ? "MinionMelee" : i < 9 ? "MinionRange" : "MinionCannon", side, lane, 1 + i / 3, i % 3 - 1);
            }
        string[] heroes = ["Axolt", "Zezi", "Bullock", "Orca", "Tazia"];
        foreach (var side in (Fraction[])[Fraction.Blue, Fraction.Red])
        {
            for (var i = 0; i < heroes.Length; i++)
            {
                // One side takes connections 0 to 4 and the other 5 to 9, which needs sides
                // numbered 0 and 1.
                var player = Connections[(int)side * heroes.Length + i];
                // The five heroes go to lanes 0, 1, 2, 0 and 1; the second in a lane stands 3
                // across instead of 2.
                Arm(Place<HeroBase>(heroes[i], side, i % 3, 3, 2 + i / 3, player));
            }
            Place<Nexus>("Nexus", side, 1, 60, 0);
            Place<FountainGuardian>("FountainGuardian", side, 1, 80, 0);
        }
    }

    T Place<T>(string kind, Fraction side, int lane, float away, float across, Connection? player = null) where T : LivingEntity, new()
    {
        if (!templates.TryGetValue(kind, out var template))
        {
            // Reached by the first unit of a kind. Its template and those of its shots are
            // registered once, before Spawn needs them.
            templates[kind] = template = UnitTemplates.Of<T>(units[kind], setUp: (made, unit) =>
            {
                if (unit is HeroBase hero) hero.playerController = made.Add<PlayerControllerTidehold>();
            });
            peer.Network.Templates.Add(template);
            foreach (var shot in units[kind].Shots.Keys) peer.Network.Templates.Add(UnitTemplates.OfShot(units[kind], shot));
        }
        // Lanes run along z and meet at 0: Blue's second tower in lane 2 stands at x = 80, z =
        // -23.
        var ahead = side == Fraction.Blue ? -1 : 1;
        var made = scene.Create(template, new Vector3(lane * LaneWidth + across, 0, ahead * away));
        var unit = made.Get<T>()!;
        (unit.fraction, unit.gameRoomID) = (side, Room);
        // Side, room and stats are set before Spawn, so the unit is complete when the server takes
        // it over.
        unit.dataBase = Undying(unit.dataBase!);
        peer.Network.Server!.Spawn(made, player);
        return unit;
    }

    /// <summary>The usual burden of a hero in the middle of a match.</summary>
    static void Arm(HeroBase hero)
    {
        foreach (var id in buffsOfHeroes) hero.AddUniqueBuff(new PermanentBuff(id, hero, false));
        hero.AddUniqueBuff(new RedBuff(hero, -1));
        hero.AddUniqueBuff(new BlueBuff(hero, -1));
    }

    static BasicStatDatabase Undying(BasicStatDatabase kind)
    {
        var stats = new BasicStats(kind.stats.stats);
        stats[StatsType.health] = stats[StatsType.maxHealth] = 1e9f;
        // The raised stats go into a new record; the one passed in still refers to its own stats
        // object.
        return kind with { stats = stats };
    }
}
