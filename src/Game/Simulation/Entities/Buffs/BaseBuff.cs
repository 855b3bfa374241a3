namespace Tidehold.Game.Simulation;

/// <summary>
/// Something that changes a unit for a while or for good. It works on the server; a client only keeps the ids.
/// Kinds do their own work in <see cref="Begin"/> and <see cref="End"/>, never in their constructor: only there is it sure
/// that the owner takes the buff and that an older one of the same id is gone.
/// </summary>
public partial class BaseBuff(BaseBuff.BuffType type, int id, LivingEntity? owner, bool isActive, bool removeWhenDead)
{
    Subscriptions? subscriptions;
    List<BaseBuff>? companions;
    Callbacks? activated, expired;

    public BuffType buffType = type;
    public int buffID = id;

    /// <summary>The unit that holds the buff. Adding the buff sets it.</summary>
    public LivingEntity owner = owner!;

    /// <summary>Buffs that wait for time or stacks switch it; the others are active from the beginning.</summary>
    public bool isActive = isActive;

    public AbnormalStatusType abnormalStatusType;
    public bool removeWhenDead = removeWhenDead;

    /// <summary>Raised when a buff that waits for time or stacks becomes active.</summary>
    public Callbacks onActiveCallback => activated ??= new();

    /// <summary>Raised when the buff ends, for whatever reason.</summary>
    public Callbacks onIsExpireCallback => expired ??= new();

    /// <summary>What the owner gains in flat numbers while it holds the buff.</summary>
    public BasicStats additionStats
    {
        get => Additions ??= new BasicStats();
        set => Additions = value;
    }

    /// <summary>What the owner gains in percent.</summary>
    public BasicStats multiplierStats
    {
        get => Multipliers ??= new BasicStats();
        set => Multipliers = value;
    }

    /// <summary>Counts up with each buff that the owner gets.</summary>
    internal int Serial { get; set; }

    internal BasicStats? Additions { get; private set; }
    internal BasicStats? Multipliers { get; private set; }

    /// <summary>The owner has taken the buff and it has not ended.</summary>
    public bool IsHeld { get; private set; }

    /// <summary>An effect on the owner that goes out when the last of the buffs that show it has ended.</summary>
    protected virtual string? SharedEffect => null;

    internal float WalkSpeedPercent => IsHeld && Multipliers != null ? Multipliers[StatsType.walkSpeed] : 0;

    /// <summary>Applies a buff that was just added, unless its owner is immune.</summary>
    public void OnBuffActive()
    {
        if (TideholdNetworkManager.instance.isClient) return;
        if (abnormalStatusType != AbnormalStatusType.None && owner.Holds(ConstantParameter.BuffID_ImmuneAbnormalStatus))
        {
            OnBuffExpireWithoutAction();
            return;
        }
        IsHeld = true;
        if (removeWhenDead) Listen(owner.onEntityDeadCallback, OnRemoveBuff);
        owner.ApplyBuffStats(this, sign: 1);
        owner.netController?.RpcAppliedBuff((int)buffType, buffID, removeWhenDead);
        owner.onStatsChangeCallback.Invoke();
        owner.SendHeroStats();
        BuffLooks.Of(buffID)?.Begin(this);
        Begin();
    }

    /// <summary>One tick.</summary>
    public virtual void UpdateBuff() { }

    public void OnRemoveBuff() => OnBuffExpire();

    /// <summary>The buff ends, and all that it did is taken back.</summary>
    public void OnBuffExpire()
    {
        if (!owner.IsLive()) return;
        owner.appliedBuff.Remove(this);
        if (!IsHeld) return;
        IsHeld = false;
        Release();
        owner.ApplyBuffStats(this, sign: -1);
        owner.netController?.RpcRemoveBuff(buffID);
        owner.onStatsChangeCallback.Invoke();
        owner.SendHeroStats();
        BuffLooks.Of(buffID)?.End(this);
        EndSharedEffect();
        expired?.Invoke();
        End();
    }

    /// <summary>The buff leaves its owner without a trace.</summary>
    public void OnBuffExpireWithoutAction() => owner.Live()?.appliedBuff.Remove(this);

    /// <summary>Subscribes a handler until this buff ends. Call it in <see cref="Begin"/> or later.</summary>
    public void Listen<T>(CallbackList<T> callbacks, T handler) where T : Delegate
    {
        if (IsHeld) (subscriptions ??= new()).Add(callbacks, handler);
    }

    /// <summary>Adds a buff that ends with this one at the latest. It goes to its own owner, or to this buff's if it names none.</summary>
    public T AddCompanion<T>(T companion) where T : BaseBuff
    {
        if (!IsHeld) return companion;
        (companions ??= []).RemoveAll(static old => !old.IsHeld);
        (companion.owner ?? owner).AddUniqueBuff(companion);
        // Adding it may have ended this buff.
        if (IsHeld) companions.Add(companion);
        else companion.OnBuffExpire();
        return companion;
    }

    /// <summary>Ends the subscriptions and companions; also when the owner is destroyed with the buff still on it.</summary>
    internal void Release()
    {
        subscriptions?.Clear();
        if (companions == null) return;
        foreach (var companion in companions) companion.OnBuffExpire();
        companions.Clear();
    }

    protected void TellActive() => activated?.Invoke();

    /// <summary>The kind's own work when the owner has taken the buff and has its stats.</summary>
    protected virtual void Begin() { }

    /// <summary>The kind's own work when the buff has left the owner.</summary>
    protected virtual void End() { }

    void EndSharedEffect()
    {
        if (SharedEffect is not { } effect) return;
        foreach (var other in owner.appliedBuff)
            if (other.IsHeld && other.SharedEffect == effect) return;
        owner.netController?.RpcDestroyVfx(effect);
    }
}
