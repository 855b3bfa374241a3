/*
 * Decides the colour, motion, size class and sound of a floating number. Of takes the look for a
 * damage type from LookOf and then derives the sound from that look, so a new type needs an entry
 * only in LookOf. Gold and healing don't depend on a type and are ready-made.
 */
namespace Tidehold.Game.Ui.Match;

/// <summary>What a number looks and sounds like: its colour, how it moves, whether it bears the mark of a critical hit.</summary>
readonly record struct NumberStyle(Color Color, NumberMotion Motion = NumberMotion.None, bool IsCritical = false, bool IsSmall = false, string? Sound = null)
{
    const string Hits = "SFX/In Game/Hits/";

    /// <summary>
    /// These must stay above Gold and Healing: static fields are initialised in the order of the
    /// text, and a colour declared later would still be all zero when they read it.
    /// </summary>
    static readonly Color
        Red = new(1, 0.42f, 0.34f),
        Purple = new(0.72f, 0.42f, 1),
        Green = new(0.49f, 0.95f, 0.60f),
        Yellow = new(0.94f, 0.78f, 0.42f),
        Peach = new(1, 0.80f, 0.58f);

    public static readonly NumberStyle Gold = new(Yellow, Sound: ConstantParameter.SFX_Gold), Healing = new(Green);

    public static NumberStyle Of(DamageType type)
    {
        var style = LookOf(type);
        // The first match counts, so the order matters. Damage over time is silent although its
        // motion would fit a later case, and a critical hit sounds critical whatever its motion.
        // What is left, item damage with its plain motion included, sounds physical.
        return style with
        {
            Sound = style switch
            {
                { IsSmall: true } => null,
                { IsCritical: true } => Hits + "critical",
                { Motion: NumberMotion.Magical_Damage } => Hits + "magical",
                { Motion: NumberMotion.True_Damage or NumberMotion.True_Crit_Damage } => Hits + "true",
                _ => Hits + "physical",
            },
        };
    }

    /// <summary>
    /// Types without an entry fall to the last case and look like true damage.
    /// </summary>
    static NumberStyle LookOf(DamageType type) => type switch
    {
        DamageType.Normal_Physical_Damage or DamageType.Skill_Physical_Damage => new(Red, NumberMotion.Physical_Damage),
        DamageType.Normal_Critical_Physical_Damage => new(Red, NumberMotion.Physical_Crit_Damage, IsCritical: true),
        DamageType.Normal_Magical_Damage or DamageType.Skill_Magical_Damage => new(Purple, NumberMotion.Magical_Damage),
        DamageType.Normal_Critical_Magical_Damage => new(Purple, NumberMotion.Magical_Crit_Damage, IsCritical: true),
        DamageType.Item_Magical_Damage or DamageType.Item_Physical_Damage or DamageType.Item_True_Damage => new(Peach),
        DamageType.Normal_True_Critical_Physical_Damage => new(Color.White, NumberMotion.True_Crit_Damage, IsCritical: true),
        DamageType.Normal_True_Critical_Magical_Damage => new(Color.White, NumberMotion.True_Crit_Damage),
        DamageType.Overtime_True_Damage => new(Color.White, NumberMotion.True_Damage, IsSmall: true),
        DamageType.Overtime_Magical_Damage => new(Purple, NumberMotion.Magical_Damage, IsSmall: true),
        DamageType.Overtime_Physical_Damage => new(Red, NumberMotion.Physical_Damage, IsSmall: true),
        _ => new(Color.White, NumberMotion.True_Damage),
    };
}
