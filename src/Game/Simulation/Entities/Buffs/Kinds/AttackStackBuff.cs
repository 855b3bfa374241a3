/*
 * Each OnAttack call adds stackUpPerAttack through OnStackUp, which stops at maxStack; isActive
 * follows with the next UpdateBuff.
 */
namespace Tidehold.Game.Simulation;

/// <summary>Gains stacks with each attack of its owner.</summary>
public class AttackStackBuff(int id, LivingEntity owner, int maxStack, int minimumStackToActive, int stackUpPerAttack)
    : StackBuff(BuffType.AttackStackBuff, id, owner, maxStack, minimumStackToActive, removeWhenDead: false)
{
    public int stackUpPerAttack = stackUpPerAttack;

    public void OnAttack() => OnStackUp(stackUpPerAttack);
}
