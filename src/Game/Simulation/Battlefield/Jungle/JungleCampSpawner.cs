using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>A camp or a bird's nest: places its monster on time, and again some time after it was slain.</summary>
public sealed partial class JungleCampSpawner : LivingEntitySpawner
{
    /// <summary>How far a monster of the camp has followed a hero.</summary>
    public enum WarningType
    {
        Green,
        Yellow,
        Red,
    }

    public JungleType jungleType;

    /// <summary>The side in whose half the camp lies; neutral in the river.</summary>
    public Fraction jungleFraction;

    /// <summary>Seconds of the match until the first monster can be attacked.</summary>
    public float preInitTimeInSecond = 30;

    /// <summary>A monster is placed this many seconds early, and can't be targeted meanwhile.</summary>
    public float jungleSpawnTime = 2;

    /// <summary>Ticks since the camp was cleared, or since the match began.</summary>
    public int respawnTick;

    /// <summary>The ends of a bird's patrol.</summary>
    public Vector3 pointA, pointB;

    /// <summary>Client: shows the player whom the monster chases how far it will go.</summary>
    public readonly WarningRing jungleWarningIndicator = new();

    readonly List<LivingEntity> around = [];

    /// <summary>The sides that have seen the camp since it was cleared.</summary>
    readonly HashSet<Fraction> witnesses = [];

    bool hasSpawned;

    /// <summary>The camp's monster; null while the camp is empty.</summary>
    public LivingEntity? targetJungler
    {
        get => field.Live();
        private set;
    }

    public string Key => field ??= KeyOf(jungleType, jungleFraction);

    /// <summary>Names a camp in remote calls and on the minimap, as "BearRedSide".</summary>
    public static string KeyOf(JungleType type, Fraction side) => side is Fraction.Blue or Fraction.Red ? $"{type}{side}Side" : $"{type}Map";

    public void StartSpawnCheck() => StartAutoSpawn();

    public override void OnTick()
    {
        if (!isInit || targetJungler != null) return;
        respawnTick++;
        var seconds = (hasSpawned ? spawnCooldown : preInitTimeInSecond) - jungleSpawnTime;
        if (respawnTick >= seconds * TickRate) JungleSpawn();
        else if (hasSpawned) CheckHeroNearby();
    }

    /// <summary>Places the monster now.</summary>
    public void JungleSpawn()
    {
        Run(Spawn());
        hasSpawned = true;
        respawnTick = 0;
        witnesses.Clear();
        if (targetJungler is not { } monster) return;
        monster.AddUniqueBuff(new ImmortalBuff(BuffID_InternalImmortal, (int)MathF.Round(jungleSpawnTime * TickRate)));
        if (monster is JungleEntity) monster.netController?.RpcSendJungleCampParent((int)jungleType, (byte)jungleFraction);
    }

    public override void OnSpawnEntity(LivingEntity ent)
    {
        targetJungler = ent;
        if (ent is JungleEntity monster) monster.campParent = this;
        if (ent is Bird bird) (bird.firstPosition, bird.secondPosition) = (pointA, pointB);
        Listen(ent.onKilledCallback, _ =>
        {
            targetJungler = null;
            ent.netController?.RpcSendJungleDead(Key);
        });
    }

    /// <summary>Tells a side that the camp is empty, once, when one of its heroes comes near.</summary>
    void CheckHeroNearby()
    {
        foreach (var unit in LivingEntity.GetLivingEntityInRadius(Scene, Object.Position, VisionDetect, around))
            if (unit.Player is { } player && witnesses.Add(unit.fraction)) player.RpcSendIsKnownJungle(Key, unit.fraction, respawnTick);
    }
}
