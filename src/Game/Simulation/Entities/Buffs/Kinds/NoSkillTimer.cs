namespace Tidehold.Game.Simulation;

/// <summary>Activates when its owner has used no skill; its creator resets it with each use.</summary>
public class NoSkillTimer(int id, LivingEntity owner, int timeToActive)
    : TimerBuff(BuffType.NoSkillTimerBuff, id, owner, timeToActive, removeWhenDead: false);
