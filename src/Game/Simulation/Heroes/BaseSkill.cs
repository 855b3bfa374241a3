namespace Tidehold.Game.Simulation;

/// <summary>Something that a unit can use: a hero's skill, a spell, the skill of an item.</summary>
public abstract partial class BaseSkill
{
    /// <summary>One step of a running cooldown.</summary>
    public abstract void UpdateCooldown();

    /// <summary>One step of a running casting.</summary>
    public virtual void UpdateCasting() { }
}
