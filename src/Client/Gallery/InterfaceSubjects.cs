using Tidehold.Client.Widgets;
using Tidehold.Engine;
using Tidehold.Engine.Effects;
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
        Add("match", hud => hud.blockSkillDurationTick = 0);
        Add("alerts", hud =>
        {
            hud.PopUpAlert("Bullock", 1);
            hud.OnSetTextAlert("Not enough mana!");
            hud.SetAlertLowHp(true);
            hud.OnHeroLevelUp(9, true, false, true);
        });
        Add("death", hud => hud.SetRespawnCountdown(290));
        Add("victory", _ => LoadVictoryDefeatAnimation.instance!.OnVictoryLoad());
        Add("defeat", _ => LoadVictoryDefeatAnimation.instance!.OnDefeatLoad());

        void Add(string name, Action<BtnControllerInGame> moment) => gallery.Add(name, "interface", stage =>
        {
            gallery.Find("fight")[0].SetUp(stage);
            Show(stage, store, map, moment);
        });
    }

    static void Show(GalleryStage stage, ScreenStore store, BattleMap map, Action<BtnControllerInGame> moment)
    {
        TideholdNetworkManager.Create(stage.Peer).isClient = true;
        var screens = new Screens(stage.Peer, store);
        var painter = new WidgetPainter(screens, stage.Content, stage.Models, stage.Window.Count);
        painter.Add("minimap", new MinimapPainter(map));
        stage.Add(painter);
        stage.Peer.Run(() =>
        {
            var assets = new LocalAssets();
            var lists = CatalogueAssets.AddTo(assets, new GameCatalogue(stage.Content));
            stage.Scene.Create("Assets", made => made.Add(new AssetManager(assets, lists)));
            var hud = stage.Scene.Create(MatchInterface.Template(map)).Get<BtnControllerInGame>()!;
            Fill(hud);
            moment(hud);
        });
        stage.Moments = [0.6f];
    }

    static void Fill(BtnControllerInGame hud)
    {
        hud.hero = hud.Scene.Create("hero", made => made.Add(new HeroBase { entityName = "Tazia" })).Get<HeroBase>();
        hud.hero!.normalStats[StatsType.health] = hud.hero.normalStats[StatsType.mana] = 500;
        hud.OnSetSkillUI("Tazia");
        hud.OnSetSpellSelected("Flicker");
        hud.OnSetSkillCooldown(BaseSkill.SkillType.Skill1, 4, 0);
        hud.OnSetSkillCooldown(BaseSkill.SkillType.Skill2, 3, 140);
        hud.OnSetSkillCooldown(BaseSkill.SkillType.Skill2, 3, 70);
        hud.OnSetSkillCooldown(BaseSkill.SkillType.SkillUltimate, 2, 0);
        hud.SetOverallKill(14, 11);
        hud.SetKillDeathAssist(7, 3, 9);
        hud.SetMinimapWithFraction(Fraction.Blue);
        hud.gold = 1284;
        hud.matchTimerTick = (12 * 60 + 47) * 20;
    }
}
