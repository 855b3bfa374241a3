namespace Tidehold.Game.Simulation;

/// <summary>Activates when its owner has been left alone; its creator resets it with each blow.</summary>
public class NoHitTimerBuff(int id, LivingEntity owner, int timeToActive)
    : TimerBuff(BuffType.NoHitTimerBuff, id, owner, timeToActive, removeWhenDead: false);
