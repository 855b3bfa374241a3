using Tidehold.Engine.Timelines;

namespace Tidehold.Game.Simulation;

/// <summary>
/// Server behaviour of an attack action, but for heroes: roots the unit, signals the moment of the hit, and sets the unit free
/// at the end.
/// </summary>
public sealed class LivingEntityAttackState : ActionBehaviour
{
    /// <summary>The action is a little shorter than the swing; at the same length it would miss every fourth one.</summary>
    const int TicksShorter = 5;

    float attackTime;
    LivingEntity? l;
    bool isAttacked;

    public override void Enter(ActionPlayer player)
    {
        if (Find(player) is not { } unit) return;
        isAttacked = false;
        var duration = unit.GetCalculatedStats(StatsType.attackDuration);
        var swing = duration + unit.GetCalculatedStats(StatsType.attackCooldown);
        attackTime = duration / swing;
        player.Length = (swing / unit.AttackStepsPerTick - TicksShorter) / ConstantParameter.TickRate;
        if (unit.agent is not { } agent) return;
        agent.IsStopped = true;
        agent.ResetPath();
        unit.waitForAttackAnimator = true;
    }

    public override void Update(ActionPlayer player)
    {
        if (Find(player) is not { } unit) return;
        unit.waitForAttackAnimator = true;
        if (!isAttacked && player.Progress >= attackTime) unit.attackHitSignal = isAttacked = true;
    }

    public override void Exit(ActionPlayer player)
    {
        if (Find(player) is not { } unit) return;
        isAttacked = false;
        unit.waitForAttackAnimator = false;
        if (unit.agent != null) unit.agent.IsStopped = false;
        unit.attackHitSignal = false;
    }

    LivingEntity? Find(ActionPlayer player)
    {
        l ??= player.Object.GetInParents<LivingEntity>();
        return l.IsLive() && !TideholdNetworkManager.instance.isClient ? l : null;
    }
}
