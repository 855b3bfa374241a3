/*
 * Counts updates since the last reset and turns the buff on when the limit is reached. With a
 * limit of 3, three updates count and the fourth sets isActive and calls TellActive; later updates
 * do nothing until ResetTimer.
 */
namespace Tidehold.Game.Simulation;

/// <summary>Activates after a time without a reset.</summary>
public class TimerBuff(BaseBuff.BuffType buffType, int id, LivingEntity owner, int timeToActive, bool removeWhenDead)
    : BaseBuff(buffType, id, owner, isActive: false, removeWhenDead)
{
    public int timerToActive = timeToActive;
    public int timerTick;

    public override void UpdateBuff()
    {
        if (timerTick < timerToActive)
        {
            timerTick++;
            return;
        }
        if (isActive) return;
        isActive = true;
        TellActive();
    }

    public void ResetTimer()
    {
        isActive = false;
        timerTick = 0;
    }
}
