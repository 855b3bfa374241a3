namespace Tidehold.Game.Simulation;

/// <summary>What a unit calls on the bars over it.</summary>
public interface IUnitBars
{
    /// <summary>Takes the colour of the unit's side.</summary>
    void InitializedHPBar();

    /// <summary>Lets the bar of the health just lost run down.</summary>
    void SetDamageBar();

    /// <summary>Marks a tower as stunned.</summary>
    void SetTowerStunStatus(bool isStunned);
}
