using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Net;

/// <summary>The match's clock, and what happens by it.</summary>
public sealed partial class GameplayManager : IUpdated
{
    const int ShieldsFall = 100, MinionNotice = 120, CannonWaves = 6000;
    const int TicksBetweenClockSyncs = 5 * TicksASecond;

    /// <summary>The tick at which the first minions set out.</summary>
    public const int FirstWave = 200;

    /// <summary>The tick at which the passive income begins.</summary>
    public const int GoldNotice = 600;

    public const int PassiveGold = 3;

    /// <summary>The tick accumulator.</summary>
    public float tickTimer;

    /// <summary>Every hero's passive income.</summary>
    public float goldPerSec = PassiveGold, expPerSec = 10;

    public bool isInitializeLaneMinion, isPassFiveMinutes;

    /// <summary>Server: runs the ticks that are due, or begins to build the match. On clients neither flag is ever set.</summary>
    public void Update()
    {
        if (gameState != GameState.InProgress) return;
        if (isCompleteInitialize) RunClock();
        else if (initialized && !runInitializeRoutine)
        {
            runInitializeRoutine = true;
            Manager.Run(Manager.OrDissolve(Room!, Run(InitializedGame())));
        }
    }

    void RunClock()
    {
        tickTimer += Peer.Clock.Delta;
        while (tickTimer >= TickSeconds && gameState == GameState.InProgress)
        {
            tickTimer -= TickSeconds;
            gameTick++;
            GameLogicTick();
            if (gameTick % TicksASecond == 0) GameLogicSecondSecTick();
            if (gameTick % TicksAMinute == 0) GameLogicMinuteTick();
        }
    }

    public void GameLogicTick()
    {
        if (!isInitializeLaneMinion && gameTick >= FirstWave)
        {
            InitLaneMinion();
            isInitializeLaneMinion = true;
        }
        foreach (var spawner in minionSpawners) spawner.OnTick();
        foreach (var camp in battlefield.JungleCamps) camp.OnTick();
        if (isPassFiveMinutes || gameTick < CannonWaves) return;
        foreach (var spawner in minionSpawners) spawner.ChangeToCannonWave();
        RpcCannonWaveNotification();
        isPassFiveMinutes = true;
    }

    public void GameLogicSecondSecTick()
    {
        if (gameTick == ShieldsFall)
        {
            blueWindShield?.Remove();
            redWindShield?.Remove();
            SetFrozen(isFrozen: false);
            RpcSendToActiveScene();
        }
        if (gameTick == MinionNotice) RpcMinionDeployNotification();
        if (gameTick == GoldNotice)
            foreach (var player in Room!.Present) TargetRpcAssignGoldUpPerSec(player.Owner);
        if (gameTick > GoldNotice) UpdateGoldAndExpPerMinute();
        // Clients count by themselves, and drift whenever they or the server stall.
        if (gameTick % TicksBetweenClockSyncs == 0) allPlayers.FirstOrDefault()?.RpcReceiveGameTick(gameTick);
    }

    public void GameLogicMinuteTick()
    {
        foreach (var spawner in minionSpawners) spawner.LevelUpAllMinion(gameTick);
    }

    /// <summary>Sends the first wave down every lane; the others follow by themselves.</summary>
    public void InitLaneMinion()
    {
        foreach (var spawner in minionSpawners) spawner.StartAutoSpawn();
    }

    /// <summary>One second's income of every hero. Clients add the gold themselves.</summary>
    public void UpdateGoldAndExpPerMinute()
    {
        foreach (var player in allPlayers)
        {
            if (player.hero is not { } hero) continue;
            hero.Gold += goldPerSec;
            hero.GainExp(expPerSec);
        }
    }

    public void StartCountTimingServer()
    {
        gameTick = 0;
        foreach (var camp in battlefield.JungleCamps) camp.StartSpawnCheck();
    }
}
