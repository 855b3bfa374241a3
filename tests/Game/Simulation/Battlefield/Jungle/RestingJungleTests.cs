/*
 * Checks that monsters at rest add no allocations, by comparing ten seconds with them to ten
 * seconds of the same battlefield without them.
 */
using static Tidehold.Game.Simulation.JungleCampSpawner;

namespace Tidehold.Game.Tests.Simulation;

public sealed class RestingJungleTests
{
    [Fact]
    public void Resting_monsters_allocate_nothing()
    {
        using var field = new Field();
        // Waves and camps are held back, so that the first measurement covers an empty field.
        foreach (var lane in field.Ground.Blue.MinionSpawners.Concat(field.Ground.Red.MinionSpawners)) lane.spawnTimer = -10_000;
        foreach (var camp in field.Ground.JungleCamps) camp.isInit = false;
        field.Play(35);
        var before = GC.GetAllocatedBytesForCurrentThread();
        field.Play(10);
        var empty = GC.GetAllocatedBytesForCurrentThread() - before;

        // Birds don't rest: they get a buff in each bush that they cross.
        foreach (var camp in field.Ground.JungleCamps.Where(camp => camp.jungleType != JungleType.Bird)) field.Peer.Run(camp.JungleSpawn);
        // Lets the monsters settle before the measurement.
        field.Play(10);

        Assert.InRange(Allocation.Of(() => field.Play(10)), 0, empty);
    }
}
