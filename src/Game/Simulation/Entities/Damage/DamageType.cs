namespace Tidehold.Game.Simulation;

/// <summary>
/// What a hit is made of. It decides which defence, lifesteal and shields apply; the names are also read as text.
/// </summary>
public enum DamageType
{
    Normal_Physical_Damage,
    Skill_Physical_Damage,
    Normal_Critical_Physical_Damage,
    Normal_Magical_Damage,
    Skill_Magical_Damage,
    Normal_Critical_Magical_Damage,
    Item_Magical_Damage,
    Item_Physical_Damage,
    Item_True_Damage,
    Normal_True_Physical_Damage,
    Normal_True_Critical_Physical_Damage,
    Normal_True_Magical_Damge,
    Normal_True_Critical_Magical_Damage,
    Skill_True_Physical_Damage,
    Skill_True_Magical_Damage,
    Reflect_Damage,
    Overtime_True_Damage,
    Overtime_Magical_Damage,
    Overtime_Physical_Damage,
}
