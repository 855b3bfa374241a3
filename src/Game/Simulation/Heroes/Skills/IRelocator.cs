namespace Tidehold.Game.Simulation;

/// <summary>A skill that moves its hero.</summary>
public interface IRelocator
{
    /// <summary>The move itself, with the skill's own effect.</summary>
    void Relocate(LivingEntity lv, Vector3 newPos);
}
