/*
 * Fills the screen that describes the player's hero, with one tab group switching between its
 * contents. SetSkills writes the portrait, texts and skill rows, and SetHeroStats writes the
 * stats; both only write what they are given, so callers must call them again when levels or stats
 * change. They work whether the panel is open or closed, but not before OnCreated has prepared the
 * screen.
 */
using Tidehold.Engine.Widgets;
using Tidehold.Game.Catalogue;

namespace Tidehold.Game.Ui.Match;

/// <summary>The player's own hero: its eighteen stats, its passive and its skills.</summary>
public sealed class HeroPanel() : MatchPanel("match/hero")
{
    const int StatsTab = 0;
    /// <summary>
    /// The passive gains a level with every third hero level after the first, at 4, 7, 10 and 13,
    /// and then stays at the highest.
    /// </summary>
    const int LevelsPerPassiveLevel = 3, HighestPassiveLevel = 5;

    readonly ChoiceGroup allHeroStatsSkillOverlayBtn = null!;
    readonly Widget[] heroStatsSkillContents = null!;
    readonly Image heroProfilePic = null!;
    readonly Text heroName = null!, heroDes = null!;
    readonly HeroSkillRow[] skillRows = null!;
    readonly Text
        physicalDamage = null!, magicalDamage = null!, attackSpeed = null!, criticalDamages = null!, criticalChances = null!,
        harvest = null!, vampireHarvest = null!, maxHp = null!, maxMp = null!, hpRegen = null!, mpRegen = null!,
        physicalDef = null!, magicalDef = null!, physicalPiercing = null!, magicalPiercing = null!,
        movementSpeed = null!, cooldown = null!, resistance = null!;

    public static HeroPanel? instance => Peer.Current.Find<HeroPanel>();

    public override void Open()
    {
        // Chosen before the screen is shown, so that it always opens on the stats and not on the
        // tab last used.
        allHeroStatsSkillOverlayBtn.Select(StatsTab);
        base.Open();
    }

    /// <param name="skillLevels">Of the two skills and the ultimate.</param>
    public void SetSkills(AllTargetUI hero, int heroLevel, ReadOnlySpan<int> skillLevels)
    {
        (heroProfilePic.Picture, heroName.Value, heroDes.Value) = (hero.targetSmallestProfile, hero.targetName, hero.targetDes);
        // Row 0 is the passive, whose level isn't passed in but follows from the hero's. Whole
        // division gives level 3 a passive of 1, level 4 one of 2 and level 13 one of 5; the clamp
        // holds level 16 at 5 and a hero level of 0 at 1.
        skillRows[0].Show(hero.allSkill[0], Math.Clamp((heroLevel - 1) / LevelsPerPassiveLevel + 1, 1, HighestPassiveLevel));
        // The rows are one ahead of skillLevels because of the passive, so row 1 reads entry 0.
        // The span needs an entry for each row but the first, and allSkill one for every row, or
        // the index fails.
        for (var slot = 1; slot < skillRows.Length; slot++) skillRows[slot].Show(hero.allSkill[slot], skillLevels[slot - 1]);
    }

    /// <summary>
    /// The three sets are read side by side: each stat is looked up in all of them and handed to
    /// its formatter in the order normal, added, multiplied. A new stat needs its text field and
    /// one line here.
    /// </summary>
    public void SetHeroStats(BasicStats normalStats, BasicStats addStats, BasicStats multiStats)
    {
        Write(physicalDamage, StatsType.physicalDamage, StatTexts.SetStringToStatsType_1);
        Write(magicalDamage, StatsType.magicalDamage, StatTexts.SetStringToStatsType_1);
        Write(attackSpeed, StatsType.attackSpeed, StatTexts.SetStringToStatsType_Percent);
        Write(criticalDamages, StatsType.criticalMultiplier, StatTexts.SetStringToStatsType_Percent);
        Write(criticalChances, StatsType.criticalRate, StatTexts.SetStringToStatsType_Percent);
        // For both harvest stats only the value from multiStats is shown; the other two are
        // ignored.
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
        // Cooldown and resistance have an upper limit, which the formatter gets as a fourth value.
        // It is taken from LivingEntity, so the panel keeps no copy that could differ.
        Write(cooldown, StatsType.cooldown, static (n, a, m) => StatTexts.SetStringToStatsType_MaxPercent(n, a, m, LivingEntity.CooldownCap));
        Write(resistance, StatsType.resistance, static (n, a, m) => StatTexts.SetStringToStatsType_MaxPercent(n, a, m, LivingEntity.ResistanceCap));

        // The one place where a stat becomes text, so each of them goes through OnDark.
        void Write(Text text, StatsType stat, Func<float, float, float, string> format) =>
            text.Value = StatTexts.OnDark(format(normalStats[stat], addStats[stat], multiStats[stat]));
    }

    protected override void OnCreated()
    {
        Peer.Install(this);
        base.OnCreated();
        // Has to follow base.OnCreated, which prepares the screen: the tab group and its contents
        // are not filled anywhere in this class.
        allHeroStatsSkillOverlayBtn.Switch(heroStatsSkillContents);
    }
}
