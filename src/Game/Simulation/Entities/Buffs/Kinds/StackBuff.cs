/*
 * Gaining or losing stacks changes only the count; UpdateBuff compares it with minStackToActive
 * each tick and sets isActive.
 */
namespace Tidehold.Game.Simulation;

/// <summary>Gathers stacks and is active while it has enough of them.</summary>
public class StackBuff(BaseBuff.BuffType buffType, int id, LivingEntity owner, int maxStack, int minimumStackToActive, bool removeWhenDead)
    : BaseBuff(buffType, id, owner, isActive: false, removeWhenDead)
{
    public int maxStack = maxStack;
    public int minStackToActive = minimumStackToActive;
    public int stack;

    public override void UpdateBuff() => CheckStackBuff();

    /// <summary>
    /// With a maximum of 10, 8 stacks plus 5 give 10.
    /// </summary>
    public virtual void OnStackUp(int stack) => this.stack = Math.Min(this.stack + stack, maxStack);

    public virtual void OnStackDown(int stack) => this.stack = Math.Max(this.stack - stack, 0);

    public virtual void OnResetStack(int stack)
    {
        this.stack = stack;
        // Holds until the next check, which activates the buff again if the new count suffices.
        isActive = false;
    }

    public bool CheckStackBuff() => isActive = stack >= minStackToActive;
}
