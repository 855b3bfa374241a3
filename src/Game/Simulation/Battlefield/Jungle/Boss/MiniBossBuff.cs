namespace Tidehold.Game.Simulation;

/// <summary>The Boss's reward for its killer: he may summon the mini-boss once, unless he dies first.</summary>
public sealed class MiniBossBuff(LivingEntity owner) : DurationBuff(ConstantParameter.BuffID_MiniBossBuff, owner, Ticks, removeWhenDead: true)
{
    const int Ticks = 1800;

    protected override void Begin()
    {
        owner.Player?.TargetSendAddBuffCountdownToRemoveMiniportrait(null, buffID, durationTick);
        owner.Player?.TargetSendCanUseMiniboss(null, can: true);
    }

    protected override void End()
    {
        owner.Player?.TargetSendRemoveBuffMiniportrait(null, buffID);
        owner.Player?.TargetSendCanUseMiniboss(null, can: false);
    }
}
