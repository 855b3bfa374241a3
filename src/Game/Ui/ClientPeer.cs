/*
 * Turns a fresh peer into a player's through one call. The client's effects, sounds and health bar
 * template join the game's assets, and GamePeer builds the network manager from them. The screens,
 * the two scene builders and the lasting objects for sound, camera and notices follow. Two
 * handlers on the manager's road then react to the start of a match.
 */
using Tidehold.Engine.Widgets;
using Tidehold.Game.Backend.Assets;
using Tidehold.Game.Ui.Front;
using Tidehold.Game.Ui.Match;
using Tidehold.Game.Ui.Settings;

namespace Tidehold.Game.Ui;

/// <summary>What a player's peer has beyond a server's: sights, sounds, a camera and the screens.</summary>
public static class ClientPeer
{
    const string Click = "Sounds/SFX/Main Menu/click_1";

    /// <summary>Makes a fresh peer a player's. Whoever has a window draws it; without one it plays on unseen.</summary>
    public static TideholdNetworkManager SetUp(Peer peer, GameData data, ClientData shown)
    {
        var assets = new GameAssets(data.Catalogue).With(shown.Effects, shown.Sounds).With(LivingEntity.Bars, UILivingEntity.Template);
        var manager = GamePeer.SetUp(peer, data, assets);
        // Built for what its constructor does with the peer; no reference is kept here.
        _ = new Screens(peer, shown.Screens);
        peer.Scenes.Define(SceneNames.Match, scene =>
        {
            data.Battlefield.Build(scene);
            scene.Create(MatchInterface.Template(data.Map));
        });
        peer.Scenes.Define(SceneNames.HeroSelection, scene => FrontScenes.BuildHeroSelection(scene, data.Catalogue));
        peer.Run(() =>
        {
            OptionSettingManager.instance.ApplySetting();
            peer.Scenes.Lasting.Create(SoundManager.Template(shown.Sounds.Find(ConstantParameter.BGM_mainMenuSceneSoundPath), shown.Sounds.Find(Click)));
            peer.Scenes.Lasting.Create(CameraController.Template);
            peer.Scenes.Lasting.Create(PopUpOnScreenManager.Template);
            peer.Scenes.Lasting.Add(new LoadingWaitingCanvas());
            peer.Scenes.Lasting.Add(new ErrorNotification());
            peer.Scenes.Lasting.Add(new OutageNotice());
            peer.Scenes.Lasting.Add(new OnTouchIndicatorManager());
        });
        // The instances are looked up when the match starts, not during set-up, and a missing
        // camera or sound manager is simply skipped.
        manager.road.OnMatchStarted.Add(static _ => CameraController.instance?.OnStartLerpingCam());
        manager.road.OnMatchStarted.Add(static _ => SoundManager.instance?.ChangeBGMSound(ConstantParameter.BGM_inGameSoundPath));
        return manager;
    }
}
