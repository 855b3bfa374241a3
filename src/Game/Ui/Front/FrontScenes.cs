using Tidehold.Game.Backend;
using Tidehold.Game.Catalogue;

namespace Tidehold.Game.Ui.Front;

/// <summary>The scenes before and between matches, and what stands in each.</summary>
public static class FrontScenes
{
    /// <summary>Gives a player's peer its backend, its start-up and its menu.</summary>
    public static TideholdBackEndManager SetUp(Peer peer, GameData data, BackendOptions options)
    {
        peer.Scenes.Define(SceneNames.Intro, static scene => Add(scene, new IntroManager(BuildStart(scene))));
        peer.Scenes.Define(SceneNames.Start, static scene => BuildStart(scene).Begin());
        peer.Scenes.Define(SceneNames.MainMenu, static scene => BuildMainMenu(scene).Begin());
        return TideholdBackEndManager.Create(peer, options, data.Catalogue);
    }

    /// <summary>Every page and window outside a match. Later ones of a layer lie in front.</summary>
    public static BtnControllerMainMenu BuildMainMenu(Scene scene)
    {
        var menu = Add(scene, new BtnControllerMainMenu());
        Add(scene, new BtnControllerRankModeSelection());
        Add(scene, new BtnControllerLobby());
        Add(scene, new InvitationManager());
        Add(scene, new ChatInLobbyManager());
        AddPages(scene);
        Add(scene, new MenuBar());
        AddWindows(scene);
        Add(scene, new FriendNotificationAlertManager());
        Add(scene, new FriendInvitationManager());
        Add(scene, new FloatingNotice());
        Add(scene, new MatchfoundManager());
        menu.Open();
        return menu;
    }

    /// <summary>The match's scene is loaded on top of this one, behind its loading screen.</summary>
    public static BtnControllerHeroSelection BuildHeroSelection(Scene scene, GameCatalogue catalogue)
    {
        var selection = Add(scene, new BtnControllerHeroSelection(catalogue));
        Add(scene, new FloatingNotice());
        Add(scene, new LoadingMenuManager());
        return selection;
    }

    static void AddPages(Scene scene)
    {
        var builds = new HeroBuilds();
        Add(scene, new BtnControllerPlayerProfile());
        Add(scene, new BtControllerProfileEdit());
        Add(scene, new BtnControllerHero());
        Add(scene, new HeroSelectedManager());
        Add(scene, new BtnControllerPrepareSpell());
        Add(scene, new BtnControllerItemBuild(builds));
        Add(scene, new BtnItemBuildEditManager(builds));
        Add(scene, new TabShell());
    }

    static void AddWindows(Scene scene)
    {
        Add(scene, new ProfileNameWindow());
        Add(scene, new OtherPlayerProfileManager());
        Add(scene, new MatchDetailsManager());
        Add(scene, new PlayerRankingManager());
        Add(scene, new BuildSuggestionManager());
        Add(scene, new BuildHeroList());
        Add(scene, new MainMenuFriendOverlayManager());
        Add(scene, new PrivateChatManager());
        Add(scene, new MessageManager());
        Add(scene, new BtnControllerSetting());
    }

    static LoadingGame BuildStart(Scene scene)
    {
        Add(scene, new TitleBackdrop());
        return Add(scene, new LoadingGame());
    }

    static T Add<T>(Scene scene, T screen) where T : Component
    {
        scene.Create(typeof(T).Name, made => made.Add(screen));
        return screen;
    }
}
