using static Tidehold.Game.Simulation.JungleCampSpawner;

namespace Tidehold.Game.Tests.Simulation;

public sealed class RestingJungleTests
{
    /// <summary>A collection, which other tests cause meanwhile, adds up to this to a thread's count.</summary>
    const int SmallestObject = 24;

    [Fact]
    public void Resting_monsters_allocate_nothing()
    {
        using var field = new Field();
        foreach (var lane in field.Ground.Blue.MinionSpawners.Concat(field.Ground.Red.MinionSpawners)) lane.spawnTimer = -10_000;
        foreach (var camp in field.Ground.JungleCamps) camp.isInit = false;
        field.Play(35);
        var empty = BytesInTenSeconds();

        // Birds don't rest: they get a buff in each bush that they cross.
        foreach (var camp in field.Ground.JungleCamps.Where(camp => camp.jungleType != JungleType.Bird)) field.Peer.Run(camp.JungleSpawn);
        field.Play(10);

        var collections = GC.CollectionCount(0);
        var resting = BytesInTenSeconds();
        Assert.InRange(resting, 0, empty + SmallestObject * (GC.CollectionCount(0) - collections));

        long BytesInTenSeconds()
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            field.Play(10);
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }
    }
}
