using Tidehold.Engine.Widgets;
using Tidehold.Game.Simulation.Maps;
using Tidehold.Game.Ui.Match.Shop;

namespace Tidehold.Game.Ui.Match;

/// <summary>All that lies over a running match.</summary>
public static class MatchInterface
{
    /// <summary>The interface for the scene of a match. Its screens must be there: <see cref="Screens"/>.</summary>
    public static Template Template(BattleMap map) => new(nameof(MatchInterface), made =>
    {
        made.Add<BtnControllerInGame>();
        made.Add<UISkillAndSpell>();
        made.Add<CameraRotatingWhenDead>();
        made.Add<InputJoystickTidehold>();
        made.Add(new MinimapManager(map));
        made.Add<MiniMapDetectObject>();
        made.Add<HeroInfoManager>();
        made.Add<OwnHeroSounds>();
        made.Add<HidePlayerControllerInput>();
        made.Add<ShopOverlay>();
        made.Add<NotificationManager>();
        made.Add<BannerDisplayer>();
        made.Add<SignalAndBatteryManager>();
        made.Add<ScrollingInGameManager>();
        made.Add(new CameraPositionHolderManager(map));
        made.Add<ChatZone>();
        made.Add<ChatSystemManager>();
        made.Add<HeroPanel>();
        made.Add<BattleStatsAndHeroStatsManager>();
        made.Add<SettingInGame>();
        made.Add<SurrenderManager>();
        made.Add<AFKManager>();
        made.Add<LoadVictoryDefeatAnimation>();
        made.Add<MatchResultManager>();
        made.Add<RankChangeScreen>();
    });

    /// <summary>The screens of an interface, but for the one that announces the end.</summary>
    internal static Screen[] ScreensOf(SceneObject matchInterface) =>
        [.. Screens.Current!.Open.Where(screen => screen.Owner?.Object == matchInterface && screen.Layer < ScreenLayer.Wait)];

    /// <summary>The match is decided: the picture belongs to the Nexus alone.</summary>
    internal static void Clear(SceneObject matchInterface)
    {
        matchInterface.Get<AFKManager>()?.StopCountAFK();
        matchInterface.Get<BtnControllerInGame>()?.SetEndGame();
        foreach (var screen in ScreensOf(matchInterface))
            if (screen.Owner is MatchPanel panel) panel.Close();
            else screen.IsShown = false;
    }
}
