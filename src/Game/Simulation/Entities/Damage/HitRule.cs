using static Tidehold.Game.Simulation.HitFormula;

namespace Tidehold.Game.Simulation;

/// <summary>What one of the two damage calculations does with a type of damage.</summary>
/// <param name="Heals">The attacker takes health from the hit: lifesteal or spell vamp.</param>
/// <param name="IsShielded">The receiver's shields take the first part of it.</param>
readonly record struct HitRule(HitFormula Formula, bool Heals = true, bool IsShielded = true)
{
    public static HitRule Physical(DamageType type) => physical[(int)type];
    public static HitRule Magical(DamageType type) => magical[(int)type];

    /// <summary>Reflected and over-time damage raise no on-deal callback, or two of them could trigger each other for ever.</summary>
    public static bool IsReported(DamageType type) => type < DamageType.Reflect_Damage;

    /// <summary>Towers take no critical hits.</summary>
    public static DamageType WithoutCritical(DamageType type) => type switch
    {
        DamageType.Normal_Critical_Physical_Damage => DamageType.Normal_Physical_Damage,
        DamageType.Normal_Critical_Magical_Damage => DamageType.Normal_Magical_Damage,
        DamageType.Normal_True_Critical_Physical_Damage => DamageType.Normal_True_Physical_Damage,
        DamageType.Normal_True_Critical_Magical_Damage => DamageType.Normal_True_Magical_Damge,
        _ => type,
    };

    static readonly HitRule[] physical =
    [
        /* Normal_Physical_Damage               */ new(Defended),
        /* Skill_Physical_Damage                */ new(Defended, Heals: false),
        /* Normal_Critical_Physical_Damage      */ new(Critical),
        /* Normal_Magical_Damage                */ new(Defended),
        /* Skill_Magical_Damage                 */ new(Defended),
        /* Normal_Critical_Magical_Damage       */ new(Defended),
        /* Item_Magical_Damage                  */ new(Defended, Heals: false),
        /* Item_Physical_Damage                 */ new(Defended),
        /* Item_True_Damage                     */ new(Defended),
        /* Normal_True_Physical_Damage          */ new(True, IsShielded: false),
        /* Normal_True_Critical_Physical_Damage */ new(TrueCritical, IsShielded: false),
        /* Normal_True_Magical_Damge            */ new(Defended),
        /* Normal_True_Critical_Magical_Damage  */ new(Defended),
        /* Skill_True_Physical_Damage           */ new(True, Heals: false, IsShielded: false),
        /* Skill_True_Magical_Damage            */ new(Defended),
        /* Reflect_Damage                       */ new(True, Heals: false),
        /* Overtime_True_Damage                 */ new(True, Heals: false),
        /* Overtime_Magical_Damage              */ new(Defended),
        /* Overtime_Physical_Damage             */ new(Defended, Heals: false),
    ];

    static readonly HitRule[] magical =
    [
        /* Normal_Physical_Damage               */ new(Defended),
        /* Skill_Physical_Damage                */ new(Defended),
        /* Normal_Critical_Physical_Damage      */ new(Defended),
        /* Normal_Magical_Damage                */ new(Defended),
        /* Skill_Magical_Damage                 */ new(Defended),
        /* Normal_Critical_Magical_Damage       */ new(Critical),
        /* Item_Magical_Damage                  */ new(Defended),
        /* Item_Physical_Damage                 */ new(Defended),
        /* Item_True_Damage                     */ new(Defended),
        /* Normal_True_Physical_Damage          */ new(Defended),
        /* Normal_True_Critical_Physical_Damage */ new(Defended),
        /* Normal_True_Magical_Damge            */ new(True, IsShielded: false),
        /* Normal_True_Critical_Magical_Damage  */ new(TrueCritical, IsShielded: false),
        /* Skill_True_Physical_Damage           */ new(Defended),
        /* Skill_True_Magical_Damage            */ new(True, IsShielded: false),
        /* Reflect_Damage                       */ new(Defended, Heals: false),
        /* Overtime_True_Damage                 */ new(True, Heals: false),
        /* Overtime_Magical_Damage              */ new(Defended, Heals: false),
        /* Overtime_Physical_Damage             */ new(Defended),
    ];
}
