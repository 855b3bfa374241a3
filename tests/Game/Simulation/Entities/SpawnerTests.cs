/*
 * Checks when a spawner's waves come and where their units stand. The constructor, which xUnit
 * runs anew for each test, builds a spawner with three entries, the middle one switched off, and
 * Barracks records each unit handed to OnSpawnEntity. The tests drive the spawner by hand through
 * Tick and read the result from Made.
 */
using Tidehold.Engine.Net;
using Tidehold.Game.Net;

namespace Tidehold.Game.Tests.Simulation.Entities;

public sealed class SpawnerTests : IDisposable
{
    readonly Arena arena = new();
    readonly Barracks spawner;

    public SpawnerTests()
    {
        var place = arena.Create("place", made => made.Position = new Vector3(7, 0, 7));
        SpawnEntitySetting Entry(string name, float delay) => new(arena.Known(new Template(name, made =>
        {
            made.Add<NetObject>();
            made.Add<EntityNetController>();
            made.Add<LivingEntity>();
        })), place, delay);
        spawner = arena.Create("spawner", made =>
        {
            made.Rotation = Turn.Yaw(90);
            made.Add(new Barracks
            {
                gameroomID = "room",
                spawnCooldown = 100,
                spawnEntitySettings = [Entry("first", 0.5f), Entry("second", 0.5f), Entry("third", 0)],
                activeSetting = [true, false, true],
            });
        }).Get<Barracks>()!;
        arena.Play(0.05);
    }

    [Fact]
    public void Waves_come_as_soon_as_they_are_switched_on_and_then_at_their_interval()
    {
        Tick(30);
        Assert.Empty(spawner.Made);

        spawner.StartAutoSpawn();
        Tick(1);
        Assert.Equal(["first"], Names());
        // The half second of "first" is ten steps of 0.05, so "third" is out by tick 12. If the
        // switched-off "second" cost its half second too, "third" would still be missing here.
        Tick(11);
        Assert.Equal(["first", "third"], Names());
        // 1 + 11 + 89 = 101 ticks, which is one spawnCooldown of 100 after the tick that opened
        // the first wave.
        Tick(89);
        Assert.Equal(["first", "third", "first"], Names());
    }

    [Fact]
    public void What_is_spawned_stands_in_its_place_and_belongs_to_the_room()
    {
        spawner.StartAutoSpawn();
        Tick(1);
        var made = Assert.Single(spawner.Made);

        Assert.Equal(("room", new Vector3(7, 0, 7)), (made.gameRoomID, made.Object.Position));
        // The yaw of 90 was given to the spawner and not to the place, so position and facing come
        // from two different objects.
        Assert.Equal(90, Turn.YawOf(made.Object.Rotation), 0.01f);
        Assert.Same(spawner.Scene, made.Scene);
    }

    IEnumerable<string> Names() => spawner.Made.Select(unit => unit.Object.Name);

    void Tick(int steps)
    {
        for (var step = 0; step < steps; step++)
        {
            arena.Run(spawner.OnTick);
            arena.Play(0.05);
        }
    }

    sealed class Barracks : LivingEntitySpawner
    {
        public List<LivingEntity> Made { get; } = [];
        public override void OnSpawnEntity(LivingEntity ent) => Made.Add(ent);
    }

    public void Dispose() => arena.Dispose();
}
