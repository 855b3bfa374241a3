/*
 * Turns an item's stats into lines for the player. Of walks one table and looks each stat up in
 * the item, so the lines follow the table's order and not the item's. Untold compares the item
 * with the same table to find the stats that have no line.
 */
using System.Globalization;

namespace Tidehold.Game.Catalogue;

/// <summary>Writes what an item gives, in one order for all.</summary>
static class StatLines
{
    /// <summary>
    /// The flag picks the block that is searched: attackSpeed in Addition gets no line and comes
    /// out of Untold.
    /// </summary>
    static readonly (StatsType Stat, bool IsPercent, string Words)[] all =
    [
        (StatsType.physicalDamage, false, "+{0:N0} physical damage"),
        (StatsType.magicalDamage, false, "+{0:N0} magical damage"),
        (StatsType.attackSpeed, true, "+{0:N0} % attack speed"),
        (StatsType.criticalRate, true, "+{0:N0} % critical chance"),
        (StatsType.harvest, true, "+{0:N0} % life from attacks"),
        (StatsType.maxHealth, false, "+{0:N0} health"),
        (StatsType.maxMana, false, "+{0:N0} mana"),
        (StatsType.physicalDefense, false, "+{0:N0} armour"),
        (StatsType.magicalDefense, false, "+{0:N0} ward"),
        (StatsType.healthRegen, false, "+{0:N0} health every 5 s"),
        (StatsType.manaRegen, false, "+{0:N0} mana every 5 s"),
        (StatsType.cooldown, true, "−{0:N0} % cooldowns"),
        (StatsType.walkSpeed, true, "+{0:N0} % walking speed"),
    ];

    /// <summary>
    /// Amounts are written as stored, without decimals: 1250 health gives "+1,250 health", and 15
    /// in Multiplier gives "+15 % attack speed".
    /// </summary>
    public static IEnumerable<string> Of(ItemEntry item)
    {
        if (item.PassiveStats != null) yield return item.PassiveStats;
        foreach (var (stat, isPercent, words) in all)
            if (Block(item, isPercent).TryGetValue(stat, out var amount)) yield return string.Format(CultureInfo.InvariantCulture, words, amount);
    }

    /// <summary>The stats that an item gives without a word to the player.</summary>
    public static IEnumerable<StatsType> Untold(ItemEntry item) =>
        ((bool[])[false, true]).SelectMany(isPercent => Block(item, isPercent).Keys.Except(all.Where(line => line.IsPercent == isPercent).Select(static line => line.Stat)));

    /// <summary>
    /// An absent block counts as empty.
    /// </summary>
    static Dictionary<StatsType, float> Block(ItemEntry item, bool isPercent) => (isPercent ? item.Multiplier : item.Addition) ?? [];
}
