/*
 * Registers the scenes of a player's peer and fills each with its components. SetUp ties scene
 * names to builders, creates the backend and adds what outlives a single scene. The intro and the
 * start scene share BuildStart, and the main menu is put together from pages, bar and windows. The
 * order of the Add calls decides what covers what, so a new component's place in it matters.
 */
using Tidehold.Game.Backend;
using Tidehold.Game.Catalogue;

namespace Tidehold.Game.Ui.Front;

/// <summary>The scenes before and between matches, and what stands in each.</summary>
public static class FrontScenes
{
    /// <summary>Gives a player's peer its backend, its start-up and its menu.</summary>
    public static TideholdBackEndManager SetUp(Peer peer, GameData data, BackendOptions options)
    {
        // BuildStart runs first, as the argument, so the intro is added after the backdrop and the
        // loading component. It is handed that component, and Begin isn't called here as it is for
        // the start scene.
        peer.Scenes.Define(SceneNames.Intro, static scene => scene.Add(new IntroManager(BuildStart(scene))));
        peer.Scenes.Define(SceneNames.Start, static scene => BuildStart(scene).Begin());
        peer.Scenes.Define(SceneNames.MainMenu, static scene => BuildMainMenu(scene).Begin());
        var backend = TideholdBackEndManager.Create(peer, options, data.Catalogue);
        peer.Run(() => peer.Scenes.Lasting.Add(new MissedNews()));
        return backend;
    }

    /// <summary>Every page and window outside a match. Later ones of a layer lie in front.</summary>
    public static BtnControllerMainMenu BuildMainMenu(Scene scene)
    {
        var menu = scene.Add(new BtnControllerMainMenu());
        scene.Add(new BtnControllerRankModeSelection());
        scene.Add(new BtnControllerLobby());
        scene.Add(new InvitationManager());
        scene.Add(new ChatInLobbyManager());
        AddPages(scene);
        // Stands between pages and windows: within a layer it covers the former and is covered by
        // the latter.
        scene.Add(new MenuBar());
        AddWindows(scene);
        scene.Add(new FriendNotificationAlertManager());
        scene.Add(new FriendInvitationManager());
        scene.Add(new FloatingNotice());
        scene.Add(new MatchfoundManager());
        // Opened last, when the pages and windows that its controls look up in the scene exist.
        menu.Open();
        return menu;
    }

    /// <summary>The match's scene is loaded on top of this one, behind its loading screen.</summary>
    public static BtnControllerHeroSelection BuildHeroSelection(Scene scene, GameCatalogue catalogue)
    {
        var selection = scene.Add(new BtnControllerHeroSelection(catalogue));
        scene.Add(new FloatingNotice());
        scene.Add(new LoadingMenuManager());
        return selection;
    }

    static void AddPages(Scene scene)
    {
        // Both item build pages are given this one instance, and each new menu scene starts with a
        // fresh one.
        var builds = new HeroBuilds();
        scene.Add(new BtnControllerPlayerProfile());
        scene.Add(new BtControllerProfileEdit());
        scene.Add(new BtnControllerHero());
        scene.Add(new HeroSelectedManager());
        scene.Add(new BtnControllerPrepareSpell());
        scene.Add(new BtnControllerItemBuild(builds));
        scene.Add(new BtnItemBuildEditManager(builds));
        scene.Add(new TabShell());
    }

    static void AddWindows(Scene scene)
    {
        scene.Add(new ProfileNameWindow());
        scene.Add(new OtherPlayerProfileManager());
        scene.Add(new MatchDetailsManager());
        scene.Add(new PlayerRankingManager());
        scene.Add(new BuildSuggestionManager());
        scene.Add(new BuildHeroList());
        scene.Add(new MainMenuFriendOverlayManager());
        scene.Add(new PrivateChatManager());
        scene.Add(new MessageManager());
        scene.Add(new BtnControllerSetting());
    }

    static LoadingGame BuildStart(Scene scene)
    {
        // Added first, so that it lies behind what follows.
        scene.Add(new TitleBackdrop());
        return scene.Add(new LoadingGame());
    }
}
