namespace Tidehold.Game.Simulation;

/// <summary>The battle spells by the names under which players choose them.</summary>
public static class BattleSpells
{
    static readonly IReadOnlyDictionary<string, Func<HeroBase, BaseSkill>> spells = new Dictionary<string, Func<HeroBase, BaseSkill>>
    {
        ["Heal"] = hero => new HealSpell(hero),
        ["Sprint"] = hero => new SprintSpell(hero),
        ["Roar"] = hero => new RoarSpell(hero),
        ["Purify"] = hero => new PurifySpell(hero),
    };

    public static IEnumerable<string> Names => spells.Keys;

    /// <summary>The spell of a name; Heal when there is none.</summary>
    public static BaseSkill Create(string? name, HeroBase hero) =>
        (name != null && spells.TryGetValue(name, out var create) ? create : spells["Heal"])(hero);
}
