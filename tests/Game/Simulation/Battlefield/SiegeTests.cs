/*
 * Plays whole stretches of a battle on the real map, without heroes, to check that waves, towers
 * and the Nexus work together. Spawners send minions down their lanes, these fight what they meet,
 * and the fall of one tower opens the next until the Nexus can be destroyed and the match ends.
 */
using Tidehold.Game.Net;

namespace Tidehold.Game.Tests.Simulation;

public sealed class SiegeTests : IDisposable
{
    /// <summary>
    /// The lists of spawners and tower managers are in the order of LaneType, so the lane serves as
    /// index.
    /// </summary>
    const int Middle = (int)LaneType.Middle;

    readonly Field battle = new();

    [Fact]
    public void Waves_set_out_after_ten_seconds_and_meet_midway()
    {
        battle.Play(9.9);
        Assert.All(Spawners, spawner => Assert.Empty(spawner.spawnedMinion));
        battle.Play(0.1);
        Assert.All(Spawners, spawner => Assert.Single(spawner.spawnedMinion));

        var (blue, red) = (battle.Ground.Blue.MinionSpawners[Middle], battle.Ground.Red.MinionSpawners[Middle]);
        battle.Play(11);
        Assert.Equal([3, 3], [blue.spawnedMinion.Count, red.spawnedMinion.Count]);
        var ford = new Vector3(85.135f, 0, 83.695f);
        Assert.All(blue.spawnedMinion.Concat(red.spawnedMinion), minion => Assert.InRange(Vector3.Distance(minion.Object.Position, ford), 0, 7));
        Assert.IsType<Minion>(blue.spawnedMinion[0].attackTarget);
    }

    [Fact]
    public void An_undefended_lane_falls_tower_by_tower_and_then_the_Nexus()
    {
        // Only the blue middle lane keeps its minions, so nothing but towers stands in their way.
        foreach (var spawner in Spawners.Except([battle.Ground.Blue.MinionSpawners[Middle]])) spawner.spawnEntitySettings = [];
        var lane = battle.Ground.Red.TowerManagers[Middle];
        var nexus = battle.Match.redNexus!;
        var fallen = new List<string>();
        foreach (var tower in lane.towers)
            tower.onKilledCallback.Add(_ =>
            {
                // While a tower falls it is still in the list and the only one there that can be
                // hurt.
                Assert.True(nexus.IsImmortal);
                Assert.All(lane.towers, other => Assert.Equal(other != tower, other.IsImmortal));
                fallen.Add(tower.MinimapName!);
            });

        // Stops within a minute of the match's end. If 25 minutes don't suffice, the check of the
        // winner fails.
        for (var minute = 0; minute < 25 && battle.Match.gameState == GameplayManager.GameState.InProgress; minute++) battle.Play(60);

        Assert.Equal(["RedMidTowerTier1", "RedMidTowerTier2", "RedMidTowerTier3"], fallen);
        Assert.Equal(Fraction.Blue, battle.Match.winnerFraction);
        Assert.Contains(battle.Ground.Blue.MinionSpawners[Middle].spawnedMinion, minion => minion.Object.Name == "Blue SuperMinion");
        Assert.All(battle.Ground.Red.TowerManagers.Where(other => other != lane), other => Assert.Equal(3, other.towers.Count));
    }

    public void Dispose() => battle.Dispose();

    IEnumerable<LaneMinionSpawner> Spawners => battle.Ground.Blue.MinionSpawners.Concat(battle.Ground.Red.MinionSpawners);
}
