/*
 * Ties each battle spell's name to its class, its stored number and its values in the catalogue.
 * Create and CreateRecovery build a hero's spells from those values, and Check walks the same
 * class table to report content that is missing or does not fit. The name is the key throughout,
 * so the class table, the number table and the content file must agree on it.
 */
using Tidehold.Engine.Content;
using Tidehold.Game.Catalogue;

namespace Tidehold.Game.Simulation;

/// <summary>The battle spells by the names under which players choose them.</summary>
public static class BattleSpells
{
    public const string Heal = "Heal", Sprint = "Sprint", Furiosment = "Furiosment", Execute = "Execute";
    public const string Flicker = "Flicker", FireBall = "Fire Ball", Roar = "Roar", Purify = "Purify";

    /// <summary>What Furiosment can grow into: each bears the name of its jungle item.</summary>
    public const string FireCalling = "Fire Calling", ThunderCalling = "Thunder Calling", CureCalling = "Cure Calling";

    public static IReadOnlyList<string> Callings { get; } = [FireCalling, ThunderCalling, CureCalling];

    /// <summary>
    /// The Callings have no class of their own, so Create falls back to Heal when it is given one.
    /// </summary>
    static readonly IReadOnlyDictionary<string, Type> Classes = new Dictionary<string, Type>
    {
        [Heal] = typeof(HealSpell),
        [Sprint] = typeof(SprintSpell),
        [Furiosment] = typeof(FuriosmentSpell),
        [Execute] = typeof(ExecuteSpell),
        [Flicker] = typeof(FlickerSpell),
        [FireBall] = typeof(FireBallSpell),
        [Roar] = typeof(RoarSpell),
        [Purify] = typeof(PurifySpell),
    };

    /// <summary>The backend stores a spell as its position here.</summary>
    static readonly string[] Numbered = [Heal, Sprint, Flicker, Roar, FireBall, Furiosment, Purify, Execute];

    public static IEnumerable<string> Names => Classes.Keys;

    /// <summary>Heal's for an unknown name.</summary>
    public static int NumberOf(string name) => Math.Max(Array.IndexOf(Numbered, name), 0);

    /// <summary>
    /// Null for a number outside the table, negative ones included; 3 gives Roar.
    /// </summary>
    public static string? NameOf(int number) => Numbered.ElementAtOrDefault(number);

    /// <summary>The spell of a name; Heal when there is none.</summary>
    public static BaseSkill Create(string? name, HeroBase hero)
    {
        if (name == null || !Classes.ContainsKey(name)) name = Heal;
        // First throws when there is no entry of that name, so each name in Classes needs one in
        // the catalogue.
        return BaseSkill.Create(Classes[name], hero, name, hero.catalogue!.Spells!.Battle.First(spell => spell.SpellName == name).Values);
    }

    public static BaseSkill CreateRecovery(HeroBase hero)
    {
        var entry = hero.catalogue!.Spells!.Recovery;
        return BaseSkill.Create(typeof(RecoverySpell), hero, entry.SpellName, entry.Values);
    }

    internal static void Check(ContentFolder content, SpellFile spells)
    {
        Check(typeof(RecoverySpell), spells.Recovery);
        foreach (var (name, type) in Classes)
        {
            // Goes from classes to entries, so an entry whose name has no class is passed over
            // without a report.
            if (spells.Battle.FirstOrDefault(spell => spell.SpellName == name) is { } entry) Check(type, entry);
            else content.Report(SpellFile.File, "battle", $"'{name}' is missing");
        }

        void Check(Type type, SpellEntry entry) => SkillValues.Check(type, entry.Values, levels: 1, content, SpellFile.File, entry.SpellName);
    }
}
