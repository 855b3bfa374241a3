namespace Tidehold.Game.Net;

/// <summary>Builds the match in its scene, a piece a second, while the players look at their loading screens.</summary>
public sealed partial class GameplayManager
{
    /// <summary>The start-up has begun; it does so once.</summary>
    public bool runInitializeRoutine;

    /// <summary>Server: the match is built and its clock runs.</summary>
    public bool isCompleteInitialize;

    public Nexus? blueNexus, redNexus;

    /// <summary>They close the bases until the heroes may leave.</summary>
    public SceneObject? blueWindShield, redWindShield;

    /// <summary>When the clock began to run.</summary>
    public DateTime startTime;

    Battlefield battlefield = null!;
    LaneMinionSpawner[] minionSpawners = [];

    public IEnumerator<Wait> InitializedGame()
    {
        battlefield = Scene.Find<Battlefield>()!;
        minionSpawners = [.. battlefield.Blue.MinionSpawners, .. battlefield.Red.MinionSpawners];
        RpcStopSoundWhileLoading();
        VisionThread.instance?.AddGame(gameroomID);
        battlefield.Join(gameroomID);
        RpcSetLoadingProgress(10);
        yield return Wait.Seconds(1);

        LogStage("Initialized Jungle Camp");
        blueNexus = BuildNexus(battlefield.Blue);
        redNexus = BuildNexus(battlefield.Red);
        Place(battlefield.Blue.Guardian, battlefield.Blue.GuardianPlace);
        Place(battlefield.Red.Guardian, battlefield.Red.GuardianPlace);
        yield return Wait.Seconds(1);

        RpcSetLoadingProgress(20);
        LogStage("Initialized Nexus");
        gameInfo = new GameInfo { score = new HeroScore?[allPlayerBasicInfo.Count] };
        yield return Wait.For(SpawnHeroes());
        yield return Wait.Seconds(1);

        foreach (var player in allPlayers) ShowStart(player);
        RpcSetLoadingProgress(60);
        yield return Wait.For(SpawnTowers());
        RpcSetLoadingProgress(100);
        LogStage("Done Initialized");
        yield return Wait.Seconds(1);

        Begin();
    }

    /// <summary>A lane a second.</summary>
    IEnumerator<Wait> SpawnTowers()
    {
        foreach (var side in (BattlefieldSide[])[battlefield.Blue, battlefield.Red])
            foreach (var lane in side.TowerManagers)
            {
                Run(lane.Spawn());
                yield return Wait.Seconds(1);
                if (lane == battlefield.Blue.TowerManagers[0]) RpcSetLoadingProgress(70);
                if (lane == battlefield.Red.TowerManagers[1]) RpcSetLoadingProgress(80);
                LogStage($"{side.Fraction} {(lane.laneType == LaneType.Middle ? "Mid" : lane.laneType)} Lane");
                WatchLane(side, lane);
            }
    }

    /// <summary>Play begins. The heroes stand still until the wind shields fall.</summary>
    void Begin()
    {
        isCompleteInitialize = true;
        blueWindShield = Place(battlefield.Blue.WindShield, battlefield.Blue.WindShieldPlace);
        redWindShield = Place(battlefield.Red.WindShield, battlefield.Red.WindShieldPlace);
        RpcStartGameClient();
        startTime = WallClock.Now;
        StartCountTimingServer();
        SetFrozen(isFrozen: true);
        foreach (var player in allPlayers)
        {
            player.RpcHeroSpawnVfx(ConstantParameter.heroSpawnVfx, player.Object, time: 5, hasToSetNullParent: false, isTrackingVfx: false);
            player.RpcCheckOwnerOutline();
        }
        Peer.Log.Info($"|GameServer| {gameroomID} begins: {LogOnlinePlayer()}");
    }

    void LogStage(string stage) => Peer.Log.Debug($"-----{stage}-----");

    void SetFrozen(bool isFrozen)
    {
        foreach (var player in allPlayers)
        {
            player.hero?.isFrosting = isFrozen;
            player.TargetSendHideInputBeforeGameStart(null, !isFrozen);
        }
    }

    Nexus BuildNexus(BattlefieldSide side)
    {
        var nexus = Place(side.Nexus, side.NexusPlace).Get<Nexus>()!;
        nexus.AddUniqueBuff(new ImmortalBuff(ConstantParameter.BuffID_Immortal, -1));
        nexus.onDestroy.Add(() => SetWinnerFraction(side.Fraction.Opponent()));
        return nexus;
    }

    /// <summary>A lost lane opens its side's Nexus to attack and strengthens the enemy's waves there.</summary>
    void WatchLane(BattlefieldSide side, LaneTowerManager lane)
    {
        var enemy = battlefield.Of(side.Fraction.Opponent());
        lane.opponentTeamHeroes = HeroesOf(enemy.Fraction);
        lane.onAllTowerDestroy.Add(loser =>
        {
            RpcSuperMinionNotification((int)enemy.Fraction);
            enemy.MinionSpawners[(int)lane.laneType].SetSuperMinionSpawn(enemy.Fraction);
            SetNexusImmortalityOff(loser);
        });
        lane.onEachTowerDestroy.Add((loser, destroyer) => RpcTowerDestroyNotification((int)loser, destroyer.netController?.NetId ?? 0));
    }

    /// <summary>Puts a copy of a template where its place is, for everybody to see.</summary>
    SceneObject Place(Template template, SceneObject place)
    {
        var made = Scene.Create(template, place.Position, place.Rotation);
        if (made.Get<BaseEntity>() is { } entity) entity.gameRoomID = gameroomID;
        Peer.Network.Server!.Spawn(made);
        return made;
    }
}
