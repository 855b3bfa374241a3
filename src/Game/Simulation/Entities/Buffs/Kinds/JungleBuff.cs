namespace Tidehold.Game.Simulation;

/// <summary>The passive of a jungle item: gathers stacks from monsters and spends them on a target.</summary>
public class JungleBuff(int id, LivingEntity owner) : StackBuff(BuffType.AttackStackBuff, id, owner, maxStack: 10, minimumStackToActive: 5, removeWhenDead: false)
{
    public virtual void OnUse(LivingEntity target) { }
}
