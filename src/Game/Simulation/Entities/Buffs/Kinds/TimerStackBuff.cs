/*
 * Adds a stack whenever its timer is full: with a timeToStack of 3, three updates count, and the
 * fourth stacks and starts the timer over.
 */
namespace Tidehold.Game.Simulation;

/// <summary>Gains a stack after every so many ticks until it is full.</summary>
public class TimerStackBuff(int id, LivingEntity owner, int maxStack, int minimumStackToActive, int timeToStack)
    : StackBuff(BuffType.TimerStackBuff, id, owner, maxStack, minimumStackToActive, removeWhenDead: false)
{
    public int timeToStack = timeToStack;
    public int timerTick;

    public override void UpdateBuff()
    {
        CheckStackBuff();
        // At maxStack the timer runs on without stacking, so a stack lost later can come back
        // without a new wait.
        if (timerTick < timeToStack || stack >= maxStack)
        {
            timerTick++;
            return;
        }
        OnStackUp(1);
        timerTick = 0;
        TellActive();
    }
}
