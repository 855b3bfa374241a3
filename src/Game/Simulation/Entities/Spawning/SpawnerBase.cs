namespace Tidehold.Game.Simulation;

/// <summary>
/// Brings entities into a match in waves. The match's clock calls <see cref="OnTick"/>; once automatic spawning is on, a wave
/// sets out at once and then after every <see cref="spawnCooldown"/> ticks.
/// </summary>
public abstract class SpawnerBase<T> : Component where T : BaseEntity
{
    /// <summary>The level of what is spawned.</summary>
    public int currentLevelOfEntity;

    /// <summary>A wave, in the order in which it sets out.</summary>
    public List<SpawnEntitySetting> spawnEntitySettings = [];

    /// <summary>Which entries of the wave come.</summary>
    public List<bool> activeSetting = [];

    public int spawnTimer, spawnCooldown;
    public bool isInit;

    public virtual void BeginPlay() { }

    public virtual void OnTick()
    {
        spawnTimer++;
        if (!isInit || spawnTimer < spawnCooldown) return;
        Run(Spawn());
        spawnTimer = 0;
    }

    /// <summary>Called for each entity before the clients hear of it.</summary>
    public virtual void OnSpawnEntity(T ent) { }

    public void StartAutoSpawn() => isInit = true;

    public void ChangeActiveSetting(List<bool> setting) => activeSetting = setting;

    /// <summary>One wave.</summary>
    public IEnumerator<Wait> Spawn()
    {
        for (var i = 0; i < spawnEntitySettings.Count; i++)
        {
            if (!activeSetting[i]) continue;
            var setting = spawnEntitySettings[i];
            var made = Scene.Create(setting.spawnPrefab, setting.spawnTransform.Position, Turn.Yaw(Turn.YawOf(Object.Rotation)));
            Prepare(made.Get<T>()!);
            Peer.Network.Server?.Spawn(made);
            yield return Wait.Seconds(setting.delay);
        }
    }

    protected virtual void Prepare(T entity) => OnSpawnEntity(entity);

    protected override void OnStart()
    {
        BeginPlay();
        spawnTimer = spawnCooldown;
    }
}
