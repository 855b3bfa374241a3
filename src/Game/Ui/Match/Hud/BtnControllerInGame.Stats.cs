using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Match;

/// <summary>The numbers of the player's hero, and those of whom it attacks.</summary>
public sealed partial class BtnControllerInGame
{
    readonly TargetedUI? targetedZone = null, targetedZone_2 = null;

    readonly Text?
        physicalDamage = null, magicalDamage = null, attackSpeed = null, criticalDamages = null, criticalChances = null,
        harvest = null, vampireHarvest = null, maxHp = null, maxMp = null, hpRegen = null, mpRegen = null,
        physicalDef = null, magicalDef = null, physicalPiercing = null, magicalPiercing = null,
        movementSpeed = null, cooldown = null, resistance = null;

    /// <summary>Shows a unit in the target panels; without a name hides them.</summary>
    public void SetTargetedUI(string? targetName, BasicStats? normalStats = null, BasicStats? addStats = null, BasicStats? multiStats = null)
    {
        if (targetName == null || normalStats == null || addStats == null || multiStats == null)
        {
            targetedZone?.IsShown = false;
            targetedZone_2?.IsShown = false;
            return;
        }
        var stats = new StatBlocks(normalStats, addStats, multiStats);
        targetedZone?.Show(targetName, stats);
        targetedZone_2?.Show(targetName, stats);
    }

    public void SetHeroStats(BasicStats normalStats, BasicStats addStats, BasicStats multiStats)
    {
        Write(physicalDamage, StatsType.physicalDamage, StatTexts.SetStringToStatsType_1);
        Write(magicalDamage, StatsType.magicalDamage, StatTexts.SetStringToStatsType_1);
        Write(attackSpeed, StatsType.attackSpeed, StatTexts.SetStringToStatsType_Percent);
        Write(criticalDamages, StatsType.criticalMultiplier, StatTexts.SetStringToStatsType_Percent);
        Write(criticalChances, StatsType.criticalRate, StatTexts.SetStringToStatsType_Percent);
        Write(harvest, StatsType.harvest, static (_, _, share) => StatTexts.SetStringToStatsType_Harvest(share));
        Write(vampireHarvest, StatsType.vampireHarvest, static (_, _, share) => StatTexts.SetStringToStatsType_Harvest(share));
        Write(maxHp, StatsType.maxHealth, StatTexts.SetStringToStatsType_1);
        Write(maxMp, StatsType.maxMana, StatTexts.SetStringToStatsType_1);
        Write(hpRegen, StatsType.healthRegen, StatTexts.SetStringToStatsType_1);
        Write(mpRegen, StatsType.manaRegen, StatTexts.SetStringToStatsType_1);
        Write(physicalDef, StatsType.physicalDefense, StatTexts.SetStringToStatsType_Def);
        Write(magicalDef, StatsType.magicalDefense, StatTexts.SetStringToStatsType_Def);
        Write(physicalPiercing, StatsType.physicalDefensePiercing, StatTexts.SetStringToStatsType_Piercing);
        Write(magicalPiercing, StatsType.magicalDefensePiercing, StatTexts.SetStringToStatsType_Piercing);
        Write(movementSpeed, StatsType.walkSpeed, StatTexts.SetStringToStatsType_MovementSpeed);
        Write(cooldown, StatsType.cooldown, static (n, a, m) => StatTexts.SetStringToStatsType_MaxPercent(n, a, m, 40));
        Write(resistance, StatsType.resistance, static (n, a, m) => StatTexts.SetStringToStatsType_MaxPercent(n, a, m, 80));

        void Write(Text? text, StatsType stat, Func<float, float, float, string> format) =>
            text?.Value = format(normalStats[stat], addStats[stat], multiStats[stat]);
    }
}
