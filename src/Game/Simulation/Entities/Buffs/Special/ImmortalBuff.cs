namespace Tidehold.Game.Simulation;

/// <summary>Its id does the work: nobody can target its owner, and under BuffID_Immortal nothing hurts it.</summary>
public class ImmortalBuff(int id, int duration) : DurationBuff(id, null, duration, removeWhenDead: false);
