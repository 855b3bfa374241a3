using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>
/// Makes its owner drowsy. Each tick spent where it came from brings sleep nearer; outside, the drowsiness runs out.
/// </summary>
public class PreSleepingDebuff(int id, LivingEntity owner, int sleepDuration, int preSleepDuration)
    : ControlDebuff(id, owner, preSleepDuration + TicksOfGrace, AbnormalStatusType.PreSleep)
{
    const int TicksOfGrace = 3;

    public readonly int tickToSleep = preSleepDuration;
    public int currentTickToSleep;

    /// <summary>One more tick in the area; called by the area.</summary>
    public void UpdatePreSleep()
    {
        currentTickToSleep++;
        durationTick++;
        owner.Player?.RpcGetSleepDuration(tickToSleep, currentTickToSleep);
    }

    public override void UpdateBuff()
    {
        base.UpdateBuff();
        if (!IsHeld || currentTickToSleep <= tickToSleep) return;
        owner.AddUniqueBuff(new SleepDebuff(BuffID_SleepDebuff, owner, sleepDuration));
        OnBuffExpire();
    }

    protected override void End()
    {
        currentTickToSleep = 0;
        owner.Player?.RpcGetSleepDuration(0, 0);
    }
}
