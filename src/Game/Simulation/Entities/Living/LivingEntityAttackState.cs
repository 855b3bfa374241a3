using Tidehold.Engine.Timelines;

namespace Tidehold.Game.Simulation;

/// <summary>
/// Server behaviour of an attack action: roots the unit, signals the moment of the hit, and sets
/// the unit free at the end.
/// </summary>
public sealed class LivingEntityAttackState : ActionBehaviour
{
    /// <summary>A unit's action is a little shorter than its swing; at the same length it would miss every fourth one.</summary>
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
        player.Length = (unit is HeroBase ? swing : swing / unit.AttackStepsPerTick - TicksShorter) / ConstantParameter.TickRate;
        if (unit.agent is not { } agent) return;
        if (unit is not HeroBase) agent.IsStopped = true;
        agent.ResetPath();
        unit.waitForAttackAnimator = true;
    }

    public override void Update(ActionPlayer player)
    {
        if (Find(player) is not { } unit) return;
        unit.waitForAttackAnimator = true;
        var hero = unit as HeroBase;
        if (isAttacked || player.Progress < attackTime * (hero?.animSpeedTimer ?? 1)) return;
        unit.attackHitSignal = isAttacked = true;
        if (hero != null && hero.Peer.Log.Least == LogLevel.Debug)
            hero.Peer.Log.Debug($"attackTime : {attackTime} , animSpeedTimer : {hero.animSpeedTimer}");
    }

    public override void Exit(ActionPlayer player)
    {
        if (Find(player) is not { } unit) return;
        isAttacked = false;
        unit.waitForAttackAnimator = false;
        if (unit.agent != null) unit.agent.IsStopped = false;
        unit.attackHitSignal = false;
        if (unit is not HeroBase hero) return;
        hero.isAttacking = false;
        hero.noCommandTick = hero.TicksBetweenAttacks();
        hero.playerController?.RpcAttackResp();
    }

    LivingEntity? Find(ActionPlayer player)
    {
        l ??= player.Object.GetInParents<LivingEntity>();
        return l.IsLive() && !TideholdNetworkManager.instance.isClient ? l : null;
    }
}
