using Tidehold.Engine.Net;
using Tidehold.Game.Net;

namespace Tidehold.Game.Simulation;

/// <summary>
/// Something that changes a unit for a while or for good. It works on the server; a client only keeps the ids.
/// Kinds do their own work in <see cref="Begin"/> and <see cref="End"/>, never in their constructor: only there is it sure
/// that the owner takes the buff and that an older one of the same id is gone.
/// </summary>
public partial class BaseBuff(BaseBuff.BuffType type, int id, LivingEntity? owner, bool isActive, bool removeWhenDead)
{
    public BuffType buffType = type;
    public int buffID = id;

    /// <summary>The unit that holds the buff. Adding the buff sets it.</summary>
    public LivingEntity owner = owner!;

    /// <summary>Buffs that wait for time or stacks switch it; the others are active from the beginning.</summary>
    public bool isActive = isActive;

    public AbnormalStatusType abnormalStatusType;
    public Action? onActiveCallback;
    public bool removeWhenDead = removeWhenDead;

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

    internal BasicStats? Additions { get; private set; }
    internal BasicStats? Multipliers { get; private set; }

    /// <summary>The owner has taken the buff and it has not ended.</summary>
    public bool IsHeld { get; private set; }

    internal float WalkSpeedPercent => IsHeld && Multipliers != null ? Multipliers[StatsType.walkSpeed] : 0;

    /// <summary>The buff has entered its owner's list: it takes hold, or an immune owner refuses it.</summary>
    public void OnBuffActive()
    {
        if (TideholdNetworkManager.instance.isClient) return;
        if (abnormalStatusType != AbnormalStatusType.None && owner.Holds(ConstantParameter.BuffID_ImmuneAbnormalStatus))
        {
            OnBuffExpireWithoutAction();
            return;
        }
        IsHeld = true;
        if (removeWhenDead) owner.onEntityDeadCallback.Add(OnRemoveBuff);
        owner.ApplyBuffStats(this, 1);
        owner.netController?.RpcAppliedBuff((int)buffType, buffID, removeWhenDead);
        owner.onStatsChangeCallback.Invoke();
        owner.SendHeroStats();
        Begin();
    }

    /// <summary>One step.</summary>
    public virtual void UpdateBuff() { }

    public void OnRemoveBuff() => OnBuffExpire();

    /// <summary>The buff ends, and all that it did is taken back.</summary>
    public void OnBuffExpire()
    {
        if (!owner.IsLive()) return;
        owner.appliedBuff.Remove(this);
        if (!IsHeld) return;
        IsHeld = false;
        if (removeWhenDead) owner.onEntityDeadCallback.Remove(OnRemoveBuff);
        owner.ApplyBuffStats(this, -1);
        owner.netController?.RpcRemoveBuff(buffID);
        owner.onStatsChangeCallback.Invoke();
        owner.SendHeroStats();
        End();
    }

    /// <summary>The buff leaves its owner without a trace.</summary>
    public void OnBuffExpireWithoutAction() => owner.Live()?.appliedBuff.Remove(this);

    /// <summary>Shows the buff again to a player who has come back.</summary>
    public virtual void OnReconnectBuff(Connection conn) { }

    /// <summary>Runs <see cref="onActiveCallback"/>; its failure costs the owner's other buffs nothing.</summary>
    protected void TellActive()
    {
        if (onActiveCallback != null) owner.Peer.Guard(onActiveCallback);
    }

    /// <summary>The kind's own work when the owner has taken the buff and has its stats.</summary>
    protected virtual void Begin() { }

    /// <summary>The kind's own work when the buff has left the owner.</summary>
    protected virtual void End() { }
}
