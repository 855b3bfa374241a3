/*
 * Builds the match interface that the other match samples start from. Open creates it from the
 * map's template, fills in the player's skills, score and gold, then uses Meet to make each hero
 * and add it to the shared HeroInfoManager. Callers change the returned controller afterwards, so
 * anything they set replaces the values given here.
 */
using Tidehold.Game.Ui.Match;

namespace Tidehold.Samples.Match;

/// <summary>The interface in the thirteenth minute of a match. The player is Marlin, as Tazia.</summary>
static class SampleMatch
{
    public static BtnControllerInGame Open(SampleStage stage)
    {
        var hud = stage.Scene.Create(MatchInterface.Template(stage.Data.Map)).Get<BtnControllerInGame>()!;
        hud.Initialization();
        hud.hero = Meet(hud, Fraction.Blue, "Tazia", 1);
        hud.hero.normalStats[StatsType.mana] = 500;
        hud.OnSetSkillUI("Tazia");
        hud.OnSetSpellSelected("Flicker");
        hud.OnSetSkillCooldown(BaseSkill.SkillType.Skill1, 4, 0);
        hud.OnSetSkillCooldown(BaseSkill.SkillType.Skill2, 3, 140);
        // Skill 2 is set twice, to 140 and then 70, so it ends at half the cooldown it began with.
        hud.OnSetSkillCooldown(BaseSkill.SkillType.Skill2, 3, 70);
        hud.OnSetSkillCooldown(BaseSkill.SkillType.SkillUltimate, 2, 0);
        hud.SetOverallKill(14, 11);
        hud.SetKillDeathAssist(7, 3, 9);
        hud.SetMinimapWithFraction(Fraction.Blue);
        hud.gold = 1284;
        Meet(hud, Fraction.Blue, "Derade", 0.91f);
        Meet(hud, Fraction.Blue, "Axolt", 0.55f);
        Meet(hud, Fraction.Blue, "Bullock", 0.8f);
        Meet(hud, Fraction.Blue, "Zezi", 0, respawn: 190);
        Meet(hud, Fraction.Red, "Yano", 0, respawn: 440);
        Meet(hud, Fraction.Red, "Orca", 0, respawn: 130);
        Meet(hud, Fraction.Red, "Bullock", 1);
        Meet(hud, Fraction.Red, "Derade", 1);
        Meet(hud, Fraction.Red, "Zezi", 1);
        // Without a controller the player's own hero would count as a teammate.
        HeroInfoManager.instance!.allHeroes.Remove(hud.hero);
        // Runs once all heroes are listed and the player's own has been removed, so that the count
        // covers the right ones.
        HeroInfoManager.instance.OnStartCountHero(isLastTime: true);
        hud.matchTimerTick = 12 * ConstantParameter.TicksAMinute + 47 * ConstantParameter.TicksASecond;
        return hud;
    }

    /// <summary>
    /// Health is a share from 0 to 1 of a maximum of 1000, so 0.55 gives 550. The fallen are given
    /// 0 together with a respawn time in ticks. The same name may be met on both sides, so a hero
    /// is told apart by its fraction as well.
    /// </summary>
    static HeroBase Meet(BtnControllerInGame hud, Fraction side, string name, float health, int respawn = 0)
    {
        var hero = hud.Scene.Create(name, made => made.Add(new HeroBase { entityName = name, fraction = side, respawnCooldownTick = respawn })).Get<HeroBase>()!;
        hero.normalStats[StatsType.maxHealth] = 1000;
        hero.normalStats[StatsType.health] = health * 1000;
        hero.skillUltimate.skillLevel = 1;
        HeroInfoManager.instance!.allHeroes.Add(hero);
        return hero;
    }
}
