namespace Tidehold.Game.Simulation;

/// <summary>The bars over a unit, as far as the unit itself speaks to them.</summary>
public interface IUnitBars
{
    /// <summary>Takes the colour of the unit's side.</summary>
    void InitializedHPBar();

    /// <summary>Lets the bar of the health just lost run down.</summary>
    void SetDamageBar();

    /// <summary>Marks a tower as stunned.</summary>
    void SetTowerStunStatus(bool isStunned);
}
