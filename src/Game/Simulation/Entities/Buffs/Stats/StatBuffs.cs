/*
 * Binds each class to one slot of StatBuff, which stores the numbers; DurationBuff does the rest.
 * A number of zero leaves no entry in its table. None of these classes calls MarkAsHarm, so a
 * negative number lowers the stat without making the buff a debuff: resistance doesn't shorten it.
 * Speed and healing cuts that should count as harm have classes of their own.
 */
namespace Tidehold.Game.Simulation;

// The buffs that only change one stat. Those with two numbers take a flat amount first, then a percentage.

public class PhysicalDamageBuff(int id, LivingEntity owner, float physicalDamageAdditionStat, float physicalDamageMultipierStat, int duration)
    : StatBuff(StatsType.physicalDamage, id, owner, physicalDamageAdditionStat, physicalDamageMultipierStat, duration);

/// <summary>
/// Both numbers are floats, so swapped arguments still compile: 30 and 0 add 30 points, 0 and 30
/// add 30 percent.
/// </summary>
public class MagicalDamageBuff(int id, LivingEntity owner, float magicalDamageAdditionStat, float magicalDamageMultipierStat, int duration)
    : StatBuff(StatsType.magicalDamage, id, owner, magicalDamageAdditionStat, magicalDamageMultipierStat, duration);

public class PhysicalDefenseBuff(int id, LivingEntity owner, float physicalDefenseAdditionStat, float physicalDefenseMultipierStat, int duration)
    : StatBuff(StatsType.physicalDefense, id, owner, physicalDefenseAdditionStat, physicalDefenseMultipierStat, duration);

public class MagicalDefenseBuff(int id, LivingEntity owner, float magicalDefenseAdditionStat, float magicalDefenseMultipierStat, int duration)
    : StatBuff(StatsType.magicalDefense, id, owner, magicalDefenseAdditionStat, magicalDefenseMultipierStat, duration);

public class PhysicalDefensePiercingBuff(int id, LivingEntity owner, float physicalDefensePiercingAdditionStat, float physicalDefensePiercingMultipierStat, int duration)
    : StatBuff(StatsType.physicalDefensePiercing, id, owner, physicalDefensePiercingAdditionStat, physicalDefensePiercingMultipierStat, duration);

public class MagicalDefensePiercingBuff(int id, LivingEntity owner, float magicalDefensePiercingAdditionStat, float magicalDefensePiercingMultipierStat, int duration)
    : StatBuff(StatsType.magicalDefensePiercing, id, owner, magicalDefensePiercingAdditionStat, magicalDefensePiercingMultipierStat, duration);

/// <summary>
/// Changes the maximum and leaves current health alone. Healing by percentage, as in
/// RecoveryHpBuff, reads the changed maximum and grows or shrinks with it.
/// </summary>
public class MaxHealthBuff(int id, LivingEntity owner, float maxHealthAdditionStat, float maxHealthMultipierStat, int duration)
    : StatBuff(StatsType.maxHealth, id, owner, maxHealthAdditionStat, maxHealthMultipierStat, duration);

/// <summary>
/// BlueBuff gives mana as a share of this stat: raised from 1000 to 1200, it yields 36 a second
/// instead of 30.
/// </summary>
public class MaxManaBuff(int id, LivingEntity owner, float maxManaAdditionStat, float maxManaMultipierStat, int duration)
    : StatBuff(StatsType.maxMana, id, owner, maxManaAdditionStat, maxManaMultipierStat, duration);

/// <summary>
/// Takes a flat number only, so it has no percentage to pass on.
/// </summary>
public class AttackRangeBuff(int id, LivingEntity owner, float attackRangeAddition, int duration)
    : StatBuff(StatsType.attackRange, id, owner, attackRangeAddition, multiplier: 0, duration);

/// <summary>
/// A positive percentage shortens cooldowns, as the 15 in BlueBuff does.
/// </summary>
public class CooldownBuff(int id, LivingEntity owner, float cooldownMultipierStat, int duration)
    : StatBuff(StatsType.cooldown, id, owner, addition: 0, cooldownMultipierStat, duration);

public class CriticalChanceBuff(int id, LivingEntity owner, float criticalChanceMultipierStat, int duration)
    : StatBuff(StatsType.criticalRate, id, owner, addition: 0, criticalChanceMultipierStat, duration);

public class CriticalDamageBuff(int id, LivingEntity owner, float criticalDamageMultipierStat, int duration)
    : StatBuff(StatsType.criticalMultiplier, id, owner, addition: 0, criticalDamageMultipierStat, duration);

public class CriticalDefenseDamageBuff(int id, LivingEntity owner, float criticalDefenseDamageMultipierStat, int duration)
    : StatBuff(StatsType.criticalDefenseDamage, id, owner, addition: 0, criticalDefenseDamageMultipierStat, duration);

public class HarvestBuff(int id, LivingEntity owner, float harvestMultipierStat, int duration)
    : StatBuff(StatsType.harvest, id, owner, addition: 0, harvestMultipierStat, duration);

public class VampireHarvestBuff(int id, LivingEntity owner, float vampireHarvestMultipierStat, int duration)
    : StatBuff(StatsType.vampireHarvest, id, owner, addition: 0, vampireHarvestMultipierStat, duration);

/// <summary>
/// Stat debuffs are scaled by resistance in their constructors, so a change here bears on those
/// made afterwards, not on those already running.
/// </summary>
public class ResistanceBuff(int id, LivingEntity owner, float resistanceMultipierStat, int duration)
    : StatBuff(StatsType.resistance, id, owner, addition: 0, resistanceMultipierStat, duration);

/// <summary>
/// Uses the same stat as HealthRegenBuff, but neither updates maxReduceHealthRegen nor tells the
/// player of reduced healing. Cuts that need this go through HealthRegenBuff.
/// </summary>
public class HealingRateBuff(int id, LivingEntity owner, float healingRateMultipierStat, int duration)
    : StatBuff(StatsType.healingRate, id, owner, addition: 0, healingRateMultipierStat, duration);
