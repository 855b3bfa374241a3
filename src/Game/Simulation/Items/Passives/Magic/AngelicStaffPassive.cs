/*
 * Gives the hero 40 percent magical damage for two seconds when he lands a control status, at most
 * once per cooldown of 400 ticks, 20 seconds.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation.Passives;

/// <summary>Taking away a foe's control strengthens the hero's magic for a moment.</summary>
sealed class AngelicStaffPassive(int id, HeroBase hero) : ItemPassive(id, hero)
{
    ItemCooldown cooldown = null!;

    protected override void Begin()
    {
        Portrait.Open();
        cooldown = new ItemCooldown(this, ticks: 400);
        Listen(Hero.onAssignAbnormalStatusCallback, OnStopTarget);
    }

    void OnStopTarget(LivingEntity target, AbnormalStatusType status)
    {
        // The "or" parts form a single pattern, so the cooldown check guards all four statuses and
        // not just Stun. Other statuses, such as a slow, neither give the buff nor start the
        // cooldown.
        if (cooldown.IsReady && status is AbnormalStatusType.Stun or AbnormalStatusType.Knockback or AbnormalStatusType.KnockUp or AbnormalStatusType.Sleep)
            cooldown.StartAfter(new MagicalDamageBuff(BuffID_AngelicStaff_MagicalDamageBuff, Hero, 0, 40, duration: 40));
    }
}
