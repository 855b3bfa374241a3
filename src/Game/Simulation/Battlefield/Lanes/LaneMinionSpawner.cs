namespace Tidehold.Game.Simulation;

/// <summary>Sends one side's waves down one lane. They grow with the minutes, and change as the match goes on.</summary>
public sealed class LaneMinionSpawner : LivingEntitySpawner
{
    /// <summary>Where each kind stands in the wave.</summary>
    public int superMinion, minionMelee = 1, minionMelee2 = 2, minionRange = 3, minionCannon = 4;

    /// <summary>The path to the enemy's Nexus.</summary>
    public List<Vector3> waypoint = [];

    /// <summary>The minions of this lane that live.</summary>
    public readonly List<Minion> spawnedMinion = [];

    public override void OnTick()
    {
        base.OnTick();
        spawnedMinion.RemoveAll(static minion => minion.IsDead);
    }

    public override void OnSpawnEntity(LivingEntity ent)
    {
        AssignWaypoint(ent);
        spawnedMinion.Add((Minion)ent);
        ent.CalculateLevelUpStat(currentLevelOfEntity);
    }

    public void AssignWaypoint(LivingEntity ent) => ent.waypoint.AddRange(waypoint);

    /// <summary>Gives all minions, and those to come, the level of the match's minute.</summary>
    public void LevelUpAllMinion(int gameTick)
    {
        currentLevelOfEntity = (int)MathF.Ceiling((float)gameTick / ConstantParameter.TicksAMinute);
        foreach (var minion in spawnedMinion) minion.CalculateLevelUpStat(currentLevelOfEntity);
    }

    /// <summary>From now on a cannon comes in place of the second melee minion.</summary>
    public void ChangeToCannonWave()
    {
        activeSetting[minionMelee] = activeSetting[minionRange] = true;
        activeSetting[minionMelee2] = false;
        if (!activeSetting[superMinion]) activeSetting[minionCannon] = true;
    }

    /// <summary>The enemy's towers in this lane are gone: from now on each wave has a super minion.</summary>
    public void SetSuperMinionSpawn(Fraction fraction)
    {
        activeSetting[superMinion] = true;
        activeSetting[minionMelee2] = activeSetting[minionCannon] = false;
    }
}
