namespace Tidehold.Game.Simulation;

/// <summary>An item's passive whose charge Tazia's slash sets off, where it would otherwise take the attack from it.</summary>
public interface IChargedAttack
{
    /// <summary>Spends the charge, if there is one, on exactly these units.</summary>
    void Discharge(List<LivingEntity> struck);
}
