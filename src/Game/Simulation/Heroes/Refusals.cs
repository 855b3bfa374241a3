namespace Tidehold.Game.Simulation;

/// <summary>Why something that a player pressed doesn't happen. Client and server tell it in the same words.</summary>
public static class Refusals
{
    public const string CoolingDown = "Cooling down!", NotEnoughMana = "Not enough mana!", NoTarget = "No target!";

    /// <summary>Other short messages, such as that of a new level, answer no press.</summary>
    public static bool Has(string text) => text is CoolingDown or NotEnoughMana or NoTarget;
}
