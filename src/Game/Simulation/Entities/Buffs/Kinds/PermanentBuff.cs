namespace Tidehold.Game.Simulation;

/// <summary>A buff without a time limit, as the passive effect of an item.</summary>
public class PermanentBuff(int id, LivingEntity owner, bool removeWhenDead)
    : BaseBuff(BuffType.PermanentBuff, id, owner, isActive: true, removeWhenDead);
