/*
 * Adds subjects that show the match interface with made-up values on top of another subject's
 * scene. AddTo only registers them; the work happens when a subject is set up. Then the scene
 * beneath is built first, Show puts the screens and their painter on the stage, Fill gives the
 * interface a match in full swing, and the subject's own action changes what it needs. Fill has to
 * come before that action, which overrides its values and may use the hero it creates.
 */
using Tidehold.Client.Widgets;
using Tidehold.Engine.Widgets;
using Tidehold.Game.Backend.Assets;
using Tidehold.Game.Catalogue;
using Tidehold.Game.Net;
using Tidehold.Game.Simulation;
using Tidehold.Game.Simulation.Maps;
using Tidehold.Game.Ui.Match;

namespace Tidehold.Client.Gallery;

/// <summary>The whole interface of a match as it is at some moments, over a fight.</summary>
static class InterfaceSubjects
{
    public static void AddTo(Gallery gallery, ScreenStore store, BattleMap map)
    {
        // Fill has already set up the whole picture, so the action has next to nothing to change.
        Add("match", hud => hud.blockSkillDurationTick = 0, Fight.Height);
        AddOver("at the start", "match at the start", hud => SetEarly(hud, seconds: 4, gold: 500));
        AddOver("in lane", "match in lane", hud => SetEarly(hud, seconds: 96, gold: 812));
        AddOver("at a tower", "match at a tower", hud => hud.blockSkillDurationTick = 0);
        AddOver("in a bush", "match in a bush", hud => SetEarly(hud, seconds: 214, gold: 1096));
        AddOver("edge of the fog", "match at the fog", hud => SetEarly(hud, seconds: 187, gold: 940));
        Add("alerts", hud =>
        {
            hud.PopUpAlert("Bullock", 1);
            hud.OnSetTextAlert("Not enough mana!");
            hud.SetAlertLowHp(true);
            hud.OnHeroLevelUp(9, true, false, true);
            var buffs = HeroInfoManager.instance!;
            buffs.AddBuffCountdownToRemoveMiniprotrait(ConstantParameter.BuffID_Blue, 400);
            buffs.AddBuffMiniprotrait(ConstantParameter.BuffID_CrownofKingVurereviz_MainPassive, false, false, false, 0, 0, 0, false);
            // Refers to the buff added just before, so the two calls keep this order.
            buffs.SetCooldownTimerBuffMiniPortrait(ConstantParameter.BuffID_CrownofKingVurereviz_MainPassive, 820);
            buffs.AddBuffMiniprotrait(ConstantParameter.BuffID_BowPouch_MainPassive, true, false, false, 0, 3, 5, true);
            buffs.AddBuffMiniprotrait(ConstantParameter.BuffID_BootsofSpeed_MainPassive, false, false, false, 0, 0, 0, false);
        });
        Add("death", hud => hud.SetRespawnCountdown(290));
        Add("victory", _ => LoadVictoryDefeatAnimation.instance!.OnVictoryLoad());
        Add("defeat", _ => LoadVictoryDefeatAnimation.instance!.OnDefeatLoad());

        // One comes every three and a half seconds.
        Add("banners", Announce, [.. Enumerable.Range(0, 9).Select(turn => 0.6f + turn * 3.55f)]);

        // The subjects that need no special place all lie over "fight".
        void Add(string name, Action<BtnControllerInGame> moment, params float[] moments) => AddOver("fight", name, moment, moments);

        void AddOver(string scene, string name, Action<BtnControllerInGame> moment, params float[] moments) => gallery.Add(name, "interface", stage =>
        {
            // Looked up when the subject is shown, not when it is added, so the scene may join the
            // gallery later than this subject. It must be there by then, or the set-up fails.
            gallery.Find(scene)[0].SetUp(stage);
            Show(stage, store, map, moment);
            // Comes last, so that it replaces any moments the scene beneath has set for itself.
            stage.Moments = moments.Length > 0 ? moments : [0.6f];
        });
    }

    static void Show(GalleryStage stage, ScreenStore store, BattleMap map, Action<BtnControllerInGame> moment)
    {
        TideholdNetworkManager.Create(stage.Peer).isClient = true;
        var screens = new Screens(stage.Peer, store);
        var painter = new WidgetPainter(screens, stage.Content, stage.Models, stage.Window.Count);
        painter.Add("minimap", new MinimapPainter(map));
        stage.Add(painter);
        new GameAssets(new GameCatalogue(stage.Content)).Install(stage.Peer);
        // Creates, fills and changes the interface in one go within the peer. The action runs
        // last: for "match at the start" it turns the 1284 gold from Fill into 500.
        stage.Peer.Run(() =>
        {
            var hud = stage.Scene.Create(MatchInterface.Template(map)).Get<BtnControllerInGame>()!;
            Fill(hud);
            moment(hud);
        });
    }

    /// <summary>
    /// Turns the filled interface back to an early minute by clearing the scores and setting clock
    /// and gold. Everything else from Fill stays, such as the heroes, their health and the
    /// cooldowns. The clock counts 20 ticks a second, so 96 seconds are 1920 ticks.
    /// </summary>
    static void SetEarly(BtnControllerInGame hud, int seconds, int gold)
    {
        hud.SetOverallKill(0, 0);
        hud.SetKillDeathAssist(0, 0, 0);
        (hud.matchTimerTick, hud.gold) = (seconds * 20, gold);
    }

    /// <summary>
    /// Raises nine banners at once, which are shown one after another. "banners" has nine moments
    /// to match, from 0.6 s to 29 s, so a banner added here needs one more there.
    /// </summary>
    static void Announce(BtnControllerInGame hud)
    {
        var (kills, notices) = (BannerDisplayer.instance!, NotificationManager.Instance!);
        kills.DisplayHeroKill("Tazia", "Orca", Fraction.Blue, Fraction.Red, ["Derade"], "Kill");
        kills.DisplayHeroKill("Tazia", "Orca", Fraction.Blue, Fraction.Red, ["Derade", "Axolt", "Bullock"], "DoubleKill");
        kills.DisplayHeroKill("Yano", "Zezi", Fraction.Red, Fraction.Blue, [], "PentaKill");
        kills.DisplayKill("Tower", "Axolt", Fraction.Red, Fraction.Blue, []);
        notices.TriggerNotification(NotificationType.Ace, Fraction.Blue, null, null);
        // This is the hero that Fill created, one more reason why Fill runs first.
        notices.TriggerNotification(NotificationType.DragonDefeated, Fraction.Blue, hud.hero, null);
        notices.TriggerNotification(NotificationType.EnemyLostTower, Fraction.Blue, hud.hero, null);
        notices.TriggerNotification(NotificationType.MinionSpawn, Fraction.Blue, null, null);
        notices.TriggerNotification(NotificationType.EnemySuperMinionDeployed, Fraction.Blue, null, null);
    }

    static void Fill(BtnControllerInGame hud)
    {
        hud.Initialization();
        hud.hero = hud.Scene.Create("hero", made => made.Add(new HeroBase { entityName = "Tazia" })).Get<HeroBase>();
        hud.hero!.normalStats[StatsType.health] = hud.hero.normalStats[StatsType.mana] = 500;
        hud.OnSetSkillUI("Tazia");
        hud.OnSetSpellSelected("Flicker");
        hud.OnSetSkillCooldown(BaseSkill.SkillType.Skill1, 4, 0);
        // Two calls for one skill, 140 and then 70, leave it with half of the first value, as in
        // the middle of a cooldown.
        hud.OnSetSkillCooldown(BaseSkill.SkillType.Skill2, 3, 140);
        hud.OnSetSkillCooldown(BaseSkill.SkillType.Skill2, 3, 70);
        hud.OnSetSkillCooldown(BaseSkill.SkillType.SkillUltimate, 2, 0);
        hud.SetOverallKill(14, 11);
        hud.SetKillDeathAssist(7, 3, 9);
        hud.SetMinimapWithFraction(Fraction.Blue);
        hud.gold = 1284;
        Meet(hud, Fraction.Blue, "Derade", 0.91f);
        Meet(hud, Fraction.Blue, "Axolt", 0.55f);
        Meet(hud, Fraction.Blue, "Bullock", 0.8f);
        // Health 0 goes with a respawn time: this hero is dead and waiting, like the two below.
        Meet(hud, Fraction.Blue, "Zezi", 0, respawn: 190);
        Meet(hud, Fraction.Red, "Yano", 0, respawn: 440);
        Meet(hud, Fraction.Red, "Orca", 0, respawn: 130);
        // Follows the Meet calls, so that all six heroes are in the list by now.
        HeroInfoManager.instance!.OnStartCountHero(true);
        // The clock stands at 12:47, which is 767 seconds or 15340 ticks.
        hud.matchTimerTick = (12 * 60 + 47) * 20;
    }

    /// <summary>
    /// Creates another hero of the match and adds it to the shared list of HeroInfoManager. Health
    /// is a share of the 1000 set as maximum, so 0.91 becomes 910.
    /// </summary>
    static void Meet(BtnControllerInGame hud, Fraction side, string name, float health, int respawn = 0)
    {
        var hero = hud.Scene.Create(name, made => made.Add(new HeroBase { entityName = name, fraction = side, respawnCooldownTick = respawn })).Get<HeroBase>()!;
        hero.normalStats[StatsType.maxHealth] = 1000;
        hero.normalStats[StatsType.health] = health * 1000;
        hero.skillUltimate.skillLevel = 1;
        HeroInfoManager.instance!.allHeroes.Add(hero);
    }
}
