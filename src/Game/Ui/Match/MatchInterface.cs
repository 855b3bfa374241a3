using Tidehold.Game.Simulation.Maps;

namespace Tidehold.Game.Ui.Match;

/// <summary>All that lies over a running match.</summary>
public static class MatchInterface
{
    /// <summary>The interface for the scene of a match. Its screens must be there: <see cref="Engine.Widgets.Screens"/>.</summary>
    public static Template Template(BattleMap map) => new(nameof(MatchInterface), made =>
    {
        made.Add<BtnControllerInGame>();
        made.Add<UISkillAndSpell>();
        made.Add<CameraRotatingWhenDead>();
        made.Add<InputJoystickTidehold>();
        made.Add(new MinimapManager(map));
        made.Add<MiniMapDetectObject>();
        made.Add<HeroInfoManager>();
        made.Add<HidePlayerControllerInput>();
        made.Add<Shop.ShopOverlay>();
        made.Add<NotificationManager>();
        made.Add<BannerDisplayer>();
        made.Add<LoadVictoryDefeatAnimation>();
        made.Add<MatchResultManager>();
    });
}
