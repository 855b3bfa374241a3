/*
 * Drives one blue lane spawner by hand and checks what its waves hold, how minions level up and
 * how cannons keep apart. NextWave runs the spawning routine to its end and returns the kinds that
 * are new. The wave settings and the level stay in the spawner between calls, so the order of the
 * steps within a test matters.
 */
namespace Tidehold.Game.Tests.Simulation;

public sealed class WaveTests : IDisposable
{
    readonly Field battle = new();

    // Only the test sends waves here.
    public WaveTests() => battle.Match.Enabled = false;

    [Fact]
    public void Cannons_come_after_five_minutes_and_super_minions_once_the_enemys_towers_are_gone()
    {
        Assert.Equal("MinionMelee MinionMelee MinionRange", NextWave());
        Spawner.ChangeToCannonWave();
        Assert.Equal("MinionMelee MinionRange MinionCannon", NextWave());
        Spawner.SetSuperMinionSpawn(Fraction.Red);
        Assert.Equal("SuperMinion MinionMelee MinionRange", NextWave());
        // Super minions outrank cannons: asking for a cannon wave now changes nothing.
        Spawner.ChangeToCannonWave();
        Assert.Equal("SuperMinion MinionMelee MinionRange", NextWave());
    }

    [Fact]
    public void Minions_grow_with_the_minutes_and_keep_their_share_of_health()
    {
        NextWave();
        var old = Spawner.spawnedMinion[0];
        var health = old.GetCalculatedStats(StatsType.maxHealth);
        // Half health makes the share visible: with a larger maximum the minion must gain health
        // to stay at 0.5.
        battle.Peer.Run(() => old.Health = health / 2);

        battle.Peer.Run(() => Spawner.LevelUpAllMinion(3600));

        Assert.Equal(3, old.entityLevel);
        Assert.True(old.GetCalculatedStats(StatsType.maxHealth) > health);
        Assert.Equal(0.5f, old.GetHealthPercent(), 0.001f);
        // The level also holds for minions spawned later, not just for those already out.
        NextWave();
        Assert.Equal(3, Spawner.spawnedMinion[^1].entityLevel);
    }

    [Fact]
    public void Cannons_give_way_to_each_other()
    {
        Spawner.ChangeToCannonWave();
        NextWave();
        NextWave();
        var cannons = Spawner.spawnedMinion.Where(minion => minion.Object.Tag == Tags.BigMinion).ToArray();
        // Each wave brought one cannon; they start on the same spot and get 40 frames, two
        // seconds, to part.
        battle.Peer.Run(() => cannons[1].Warp(cannons[0].Object.Position));
        for (var i = 0; i < 40; i++) battle.Peer.Frame(0.05);

        Assert.InRange(cannons[0].DistanceTo(cannons[1]), 1.2f, 3);
    }

    public void Dispose() => battle.Dispose();

    LaneMinionSpawner Spawner => battle.Ground.Blue.MinionSpawners[0];

    /// <summary>The kinds of a wave, in the order in which they set out.</summary>
    string NextWave()
    {
        var before = Spawner.spawnedMinion.ToArray();
        battle.Peer.Run(() => Spawner.Run(Spawner.Spawn()));
        // Sixty frames of 0.05 s give the routine three seconds to send out the whole wave.
        for (var i = 0; i < 60; i++) battle.Peer.Frame(0.05);
        return string.Join(" ", Spawner.spawnedMinion.Except(before).Select(minion => minion.Object.Name["Blue ".Length..]));
    }
}
