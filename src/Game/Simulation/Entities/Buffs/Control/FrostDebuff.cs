namespace Tidehold.Game.Simulation;

/// <summary>Freezes its owner, which also blocks other crowd control. No immunity refuses it.</summary>
public class FrostDebuff(int id, LivingEntity owner, int duration)
    : ControlDebuff(id, owner, duration, AbnormalStatusType.None, removeWhenDead: false)
{
    protected override int BlockTicks => durationTick;

    protected override void Begin()
    {
        owner.isFrosting = true;
        BlockPlayer();
    }

    protected override void End()
    {
        owner.isFrosting = owner.IsFrozen;
        BlockPlayer();
    }
}
