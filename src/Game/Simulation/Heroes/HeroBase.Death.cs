using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>Death and respawn.</summary>
public partial class HeroBase
{
    /// <summary>The hero lives again.</summary>
    public readonly Callbacks onRespawnCallback = new();

    /// <summary>The respawn timer runs.</summary>
    public bool isRespawning;

    /// <summary>Client: ticks until the respawn, as the interface counts them down.</summary>
    public int respawnCooldownTick;

    double respawnTime;

    /// <summary>Server: ticks until the respawn; 0 while alive.</summary>
    public int TicksUntilRespawn => isRespawning ? (int)((respawnTime - Peer.Clock.Now) * TickRate) : 0;

    int RespawnSeconds => entityLevel * 2 + 2;

    public override void OnDeath()
    {
        RemoveBuffsThatEndWithDeath();
        ShowEffect(heroDeadVfx, seconds: 1);
        agent?.ResetPath();
        killStreakManager.OnDeath();
        SetBodyEnabled(false);
        currentTarget = null;
    }

    public virtual void OnRespawn()
    {
        isKilledFunctionRun = false;
        Warp(respawnPosition);
        updatedPosition = Object.Position;
        Player?.RpcForceResetPath();
        Health = GetCalculatedStats(StatsType.maxHealth);
        Mana = GetCalculatedStats(StatsType.maxMana);
        callWhenDeadAtOnce = false;
        IsStopped = false;
        SetBodyEnabled(true);
        // In the next tick it would be too late: he would be seen lying at the fountain, or running.
        anim?.Set(ActionNames.IsDead, false);
        anim?.Set(ActionNames.IsMoving, false);
    }

    /// <summary>Comes every tick while the hero lies dead, and acts once.</summary>
    void Die()
    {
        if (!callWhenDeadAtOnce)
        {
            OnDeath();
            callWhenDeadAtOnce = true;
            onEntityDeadCallback.Invoke();
            Player?.RpcSendRespawnCountdown(RespawnSeconds * TicksASecond);
            netController?.RpcDestroyAllVfxOnDeath();
            SetBarsHidden(true);
        }
        if (!isRespawning) Run(Respawn(RespawnSeconds));
    }

    IEnumerator<Wait> Respawn(float seconds)
    {
        isRespawning = true;
        respawnTime = Peer.Clock.Now + seconds;
        yield return Wait.Seconds(seconds);
        OnRespawn();
        isRespawning = false;
        state = LivingEntityState.Idle;
        onRespawnCallback.Invoke();
        yield return Wait.Seconds(TickSeconds);
        SetBarsHidden(false);
    }

    void SetBodyEnabled(bool isEnabled)
    {
        if (Object.Get<Engine.Ground.Collider>() is { } body) body.Enabled = isEnabled;
    }
}
