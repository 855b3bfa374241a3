namespace Tidehold.Game.Simulation;

/// <summary>How a hit's size follows from the attack.</summary>
enum HitFormula
{
    /// <summary>Reduced by the receiver's defence.</summary>
    Defended,
    True,
    Critical,
    TrueCritical,
}
