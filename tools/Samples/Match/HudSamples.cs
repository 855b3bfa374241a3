/*
 * Shows the match interface in a fight, early in the game, with alerts, on death, at its end and
 * during banners. Each sample opens the match through SampleMatch.Open and then changes only what
 * sets its moment apart. The controller that Open returns takes the player's own values, while
 * buffs, banners and the end animation are reached through static instances that are read after
 * Open. Early and AddPassive hold the steps that several samples share.
 */
using Tidehold.Game.Ui.Match;

namespace Tidehold.Samples.Match;

/// <summary>The interface of a match at some of its moments.</summary>
static class HudSamples
{
    [Sample("match", Over = "fight", Moments = [2])]
    [Sample("match at a tower", Over = "at a tower")]
    [Sample("match/hud"), Sample("match/heroes"), Sample("match/minimap"), Sample("match/stick"), Sample("match/look"), Sample("match/status")]
    public static void InAFight(SampleStage stage) => SampleMatch.Open(stage).blockSkillDurationTick = 0;

    [Sample("match at the start", Over = "at the start")]
    public static void AtTheStart(SampleStage stage) => Early(stage, seconds: 4, gold: 500);

    [Sample("match in lane", Over = "in lane")]
    public static void InLane(SampleStage stage) => Early(stage, seconds: 96, gold: 812);

    [Sample("match in a bush", Over = "in a bush")]
    [Sample("match at the fog", Over = "edge of the fog")]
    public static void Roaming(SampleStage stage) => Early(stage, seconds: 214, gold: 1096);

    [Sample("alerts", Over = "fight")]
    public static void Alerts(SampleStage stage)
    {
        var hud = SampleMatch.Open(stage);
        hud.PopUpAlert("Bullock", 1);
        hud.OnSetTextAlert("Not enough mana!");
        hud.SetAlertLowHp(true);
        // Skill 2 is left out on purpose of contrast: the other two can be raised and it cannot,
        // so both states are seen side by side.
        hud.OnHeroLevelUp(9, canUpSkill1: true, canUpSkill2: false, canUpSkillUltimate: true);
        var buffs = HeroInfoManager.instance!;
        buffs.AddBuffCountdownToRemoveMiniprotrait(ConstantParameter.BuffID_Blue, 400);
        AddPassive(ConstantParameter.BuffID_CrownofKingVurereviz_MainPassive);
        // Works on the buff added just above, found by the same id, so the two calls must keep
        // this order.
        buffs.SetCooldownTimerBuffMiniPortrait(ConstantParameter.BuffID_CrownofKingVurereviz_MainPassive, 820);
        // The only passive here with a stack, 3 of 5; the others leave maxStack at 0 and show no
        // count.
        AddPassive(ConstantParameter.BuffID_BowPouch_MainPassive, stack: 3, maxStack: 5);
        AddPassive(ConstantParameter.BuffID_BootsofSpeed_MainPassive);
    }

    [Sample("death", Over = "fight")]
    public static void Death(SampleStage stage) => SampleMatch.Open(stage).SetRespawnCountdown(290);

    [Sample("victory", Over = "fight"), Sample("match/end")]
    public static void Victory(SampleStage stage)
    {
        SampleMatch.Open(stage);
        LoadVictoryDefeatAnimation.instance!.OnVictoryLoad();
    }

    [Sample("defeat", Over = "fight")]
    public static void Defeat(SampleStage stage)
    {
        SampleMatch.Open(stage);
        LoadVictoryDefeatAnimation.instance!.OnDefeatLoad();
    }

    // One comes every three and a half seconds.
    [Sample("banners", Over = "fight", Moments = [0.6f, 4.15f, 7.7f, 11.25f, 14.8f, 18.35f, 21.9f, 25.45f, 29]), Sample("match/banners")]
    public static void Banners(SampleStage stage)
    {
        // Four kills and five notices make nine banners, and the sample has nine moments, 3.55
        // seconds apart: 0.6, 4.15 and so on up to 29. A banner added or removed here needs a
        // moment added or removed as well, or the later pictures no longer line up.
        var hud = SampleMatch.Open(stage);
        var (kills, notices) = (BannerDisplayer.instance!, NotificationManager.Instance!);
        // The assists vary from one to three to none, and the last kill is made by a tower, so the
        // different layouts each get a turn.
        kills.DisplayHeroKill("Tazia", "Orca", Fraction.Blue, Fraction.Red, ["Derade"], "Kill");
        kills.DisplayHeroKill("Tazia", "Orca", Fraction.Blue, Fraction.Red, ["Derade", "Axolt", "Bullock"], "DoubleKill");
        kills.DisplayHeroKill("Yano", "Zezi", Fraction.Red, Fraction.Blue, [], "PentaKill");
        kills.DisplayKill("Tower", "Axolt", Fraction.Red, Fraction.Blue, []);
        // Events without a single doer pass null; the dragon and the tower are credited to the
        // player's own hero.
        notices.TriggerNotification(NotificationType.Ace, Fraction.Blue, doer: null, target: null);
        notices.TriggerNotification(NotificationType.DragonDefeated, Fraction.Blue, hud.hero, target: null);
        notices.TriggerNotification(NotificationType.EnemyLostTower, Fraction.Blue, hud.hero, target: null);
        notices.TriggerNotification(NotificationType.MinionSpawn, Fraction.Blue, doer: null, target: null);
        notices.TriggerNotification(NotificationType.EnemySuperMinionDeployed, Fraction.Blue, doer: null, target: null);
    }

    /// <summary>
    /// A maxStack above 0 is what makes the buff a stacking one and also shows its count, so the
    /// two flags cannot disagree. None of these buffs counts down.
    /// </summary>
    static void AddPassive(int buffID, int stack = 0, int maxStack = 0) => HeroInfoManager.instance!.AddBuffMiniprotrait(
        buffID, isStackBuff: maxStack > 0, isCountdownBuff: false, isActiveAfterCooldown: false, countdownBeforeActive: 0, stack, maxStack, isShowStack: maxStack > 0);

    /// <summary>
    /// Overwrites the score, the player's own tally, the clock and the gold that Open has set, so
    /// it must run after it. The clock is kept in ticks: 96 seconds becomes 96 * TicksASecond. The
    /// heroes keep the health and respawn times Open gave them.
    /// </summary>
    static void Early(SampleStage stage, int seconds, int gold)
    {
        var hud = SampleMatch.Open(stage);
        hud.SetOverallKill(0, 0);
        hud.SetKillDeathAssist(0, 0, 0);
        (hud.matchTimerTick, hud.gold) = (seconds * ConstantParameter.TicksASecond, gold);
    }
}
