namespace Tidehold.Game.Simulation;

/// <summary>Puts a lane's heal stone back some time after it was taken, until the lane loses a tower.</summary>
public sealed class HealStoneSpawner : EntitySpawner
{
    /// <summary>Seconds of the match before the first stone.</summary>
    public float preInitTimeInSecond = 30;

    /// <summary>The stone that lies there now.</summary>
    public BaseEntity? targetHealStone
    {
        get => field.Live();
        set;
    }

    public override void BeginPlay()
    {
        if (!TideholdNetworkManager.instance.isClient) Run(HealStoneSpawn());
    }

    public override void OnSpawnEntity(BaseEntity ent)
    {
        base.OnSpawnEntity(ent);
        targetHealStone = ent;
    }

    /// <summary>Takes the stone away for good.</summary>
    public void Close()
    {
        activeSetting[0] = false;
        targetHealStone?.Object.Remove();
    }

    public IEnumerator<Wait> HealStoneSpawn()
    {
        yield return Wait.Until(() => GameplayManager.GetGameplayByID(GameroomID) is { isCompleteInitialize: true });
        yield return Wait.Seconds(preInitTimeInSecond);
        while (activeSetting[0])
        {
            yield return Wait.For(Spawn());
            yield return Wait.Until(() => targetHealStone == null);
            yield return Wait.Seconds(spawnCooldown);
        }
    }
}
