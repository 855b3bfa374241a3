/*
 * Numbers the slots from 0 for health to 26 for attackRange by their order alone. No value is
 * written out, so a member put in between renumbers those after it.
 */
namespace Tidehold.Game.Simulation;

/// <summary>The slots of a stat block.</summary>
public enum StatsType
{
    health,
    maxHealth,
    mana,
    maxMana,
    healthRegen,
    manaRegen,
    walkSpeed,
    attackSpeed,
    physicalDamage,
    magicalDamage,
    physicalDefensePiercing,
    magicalDefensePiercing,
    physicalDefense,
    magicalDefense,
    cooldown,
    harvest,
    vampireHarvest,
    resistance,
    criticalRate,
    criticalMultiplier,
    criticalDefenseDamage,
    healingRate,
    damageShield,
    magicShield,
    attackDuration,
    attackCooldown,
    attackRange,
}
