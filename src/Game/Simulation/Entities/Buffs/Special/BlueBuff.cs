/*
 * Shortens its holder's cooldowns through a multiplier of 15 and adds a little mana on each
 * update, while JungleRewardBuff handles the portrait, the greeting and the handover to a killer.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>The blue golem's reward: shorter cooldowns and steady mana.</summary>
public class BlueBuff : JungleRewardBuff
{
    /// <summary>
    /// A share of maximum mana: with 1000, the holder gains 30 a second, split evenly over TickRate
    /// updates.
    /// </summary>
    const float ManaPerSecond = 0.03f;

    public BlueBuff(LivingEntity owner, int duration) : base(BuffID_Blue, owner, duration) =>
        multiplierStats[StatsType.cooldown] = 15;

    protected override string Greeting => "Gain Blue Buff";
    protected override string EffectName => blueBuffVfxPrefabPath;

    public override void UpdateBuff()
    {
        base.UpdateBuff();
        // The base update may just have ended the buff, and then it must give no more mana.
        if (!IsHeld) return;
        var most = owner.GetCalculatedStats(StatsType.maxMana);
        if (owner.Mana < most) owner.Mana += most * ManaPerSecond / TickRate;
    }

    protected override JungleRewardBuff ForKiller(LivingEntity killer, int duration) => new BlueBuff(killer, duration);
    protected override void Show(PlayerControllerTidehold player) => player.RpcCreateBlueBuffVFX();
}
