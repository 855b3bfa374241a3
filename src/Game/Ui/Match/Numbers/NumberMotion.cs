namespace Tidehold.Game.Ui.Match;

/// <summary>The ways in which a number comes and goes.</summary>
public enum NumberMotion
{
    /// <summary>Rises and fades.</summary>
    None,
    Physical_Damage,
    Physical_Crit_Damage,
    Magical_Damage,
    Magical_Crit_Damage,
    True_Damage,
    True_Crit_Damage,
}
