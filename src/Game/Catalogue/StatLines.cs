using System.Globalization;

namespace Tidehold.Game.Catalogue;

/// <summary>The lines in which the shop tells an item's plain stats. Its passive may add others.</summary>
static class StatLines
{
    static readonly Dictionary<StatsType, string> added = new()
    {
        [StatsType.physicalDamage] = "+{0:N0} physical damage",
        [StatsType.magicalDamage] = "+{0:N0} magical damage",
        [StatsType.maxHealth] = "+{0:N0} health",
        [StatsType.maxMana] = "+{0:N0} mana",
        [StatsType.physicalDefense] = "+{0:N0} armour",
        [StatsType.magicalDefense] = "+{0:N0} ward",
        [StatsType.healthRegen] = "+{0:N0} health every 5 s",
        [StatsType.manaRegen] = "+{0:N0} mana every 5 s",
    };

    static readonly Dictionary<StatsType, string> multiplied = new()
    {
        [StatsType.attackSpeed] = "+{0:N0} % attack speed",
        [StatsType.criticalRate] = "+{0:N0} % critical chance",
        [StatsType.harvest] = "+{0:N0} % life from attacks",
        [StatsType.walkSpeed] = "+{0:N0} % walking speed",
        [StatsType.cooldown] = "−{0:N0} % cooldowns",
    };

    /// <summary>What an item's text says otherwise than its stats.</summary>
    public static IEnumerable<string> MistakesOf(ItemEntry item)
    {
        List<string> due = [.. Lines(item.Addition, added), .. Lines(item.Multiplier, multiplied)];
        var told = item.ItemStats.Split('\n');
        foreach (var line in due.Except(told)) yield return $"lacks '{line}'";
        var known = added.Values.Concat(multiplied.Values).Select(static words => words.Replace("{0:N0}", "")).ToHashSet();
        foreach (var line in told.Except(due))
            if (known.Contains(string.Concat(line.Where(static sign => !char.IsDigit(sign) && sign != ',')))) yield return $"'{line}' is not in its stats";
    }

    static IEnumerable<string> Lines(Dictionary<StatsType, float>? stats, Dictionary<StatsType, string> words) =>
        (stats ?? []).Select(stat => string.Format(CultureInfo.InvariantCulture, words.GetValueOrDefault(stat.Key, $"+{{0}} {stat.Key}"), stat.Value));
}
