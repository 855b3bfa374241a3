/*
 * Builds the screens a player passes through from title and login to the loading of a match. Later
 * steps call earlier ones, so a change to Title, Login, Lobby, SelectionBegin or Selection also
 * shows in the samples stacked on them. Menu and lobby samples start from SampleMenu.Open, while
 * hero selection and match loading raise events on the manager's road instead. Controllers are
 * reached through their static instance, which is read only after the scene that holds them has
 * been built.
 */
using Tidehold.Game.Ui.Front;

namespace Tidehold.Samples.Front;

/// <summary>The screens from the first start to the match.</summary>
static class RoadSamples
{
    [Sample("front/title")]
    public static void Title(SampleStage stage) => stage.Add<TitleBackdrop>();

    [Sample("front/intro", Moments = [1, 2.1f, 4, 7])]
    public static void Intro(SampleStage stage)
    {
        // The facade alone is enough here: no example backend is installed and no profile is set,
        // unlike in SampleMenu.Open.
        SampleMenu.Facade(stage);
        Title(stage);
        stage.Scene.Add(new IntroManager(stage.Add<LoadingGame>()));
    }

    [Sample("front/start")]
    public static void Start(SampleStage stage)
    {
        Title(stage);
        stage.Add<LoadingGame>().ShowProgress(30, "Getting all items...");
    }

    [Sample("login")]
    public static void Login(SampleStage stage)
    {
        Title(stage);
        stage.Add<LoadingGame>().ShowLogin();
    }

    [Sample("login-open")]
    public static void LoginOpen(SampleStage stage)
    {
        Login(stage);
        stage.Scene.Find<LoadingGame>()!.OpenCloseLoginPanel();
    }

    [Sample("front/menu"), Sample("front/menu-bar")]
    public static void Menu(SampleStage stage) => SampleMenu.Open(stage);

    [Sample("front/notice")]
    public static void Notice(SampleStage stage) => SampleMenu.Open(stage).OnGoToNormalMode();

    [Sample("front/mode")]
    public static void Mode(SampleStage stage) => SampleMenu.Open(stage).OnGoToRankModeSelection();

    [Sample("rank-information")]
    public static void RankInformation(SampleStage stage)
    {
        Mode(stage);
        BtnControllerRankModeSelection.instance!.OnClickRankInformation();
    }

    [Sample("front/lobby")]
    public static void Lobby(SampleStage stage)
    {
        SampleMenu.Open(stage);
        var lobby = BtnControllerLobby.instance!;
        lobby.SelectMode(TeamMode.Team, isCreator: false);
        lobby.ShowLobbyID("482113907");
        // These guests are made directly, so their mmr need not agree with the table in
        // SampleBackend. Nix has no row there, and SampleBackend.Profile would throw for that
        // name.
        lobby.OnUserJoinedToParty(SampleMenu.Player("Pip", icon: 1, mmr: 50));
        lobby.OnUserJoinedToParty(SampleMenu.Player("Sola", icon: 2, mmr: 70));
        lobby.OnUserJoinedToParty(SampleMenu.Player("Nix", icon: 10, mmr: 15));
    }

    [Sample("lobby-search")]
    public static void Search(SampleStage stage)
    {
        Lobby(stage);
        BtnControllerLobby.instance!.OnStartCountingFindMatch();
    }

    [Sample("front/match-found")]
    public static void MatchFound(SampleStage stage)
    {
        SampleMenu.Open(stage);
        stage.Manager.road.OnMatchFound.Invoke(SampleMenu.Match());
        // The ids are places in SampleMenu.Match written as text: "1" is Nix and "7" is Brine.
        // Five of the ten are ready, and the viewer, "0", is not among them.
        foreach (var ready in (string[])["1", "2", "4", "5", "7"]) stage.Manager.road.OnPlayerReady.Invoke(ready);
    }

    [Sample("hero-selection-begin")]
    public static void SelectionBegin(SampleStage stage)
    {
        var road = stage.Manager.road;
        // These choices are raised before the screen is built, so it has to open on picks already
        // made. Selection raises the viewer's own pick, "0", afterwards and so shows an update to
        // the open screen. Each hero agrees with that player's row in SampleMenu.Match.
        road.OnMatchFound.Invoke(SampleMenu.Match());
        road.OnHeroConfirmed.Invoke("Yano", "1");
        road.OnHeroConfirmed.Invoke("Axolt", "2");
        road.OnHeroPicked.Invoke("Derade", "3");
        FrontScenes.BuildHeroSelection(stage.Scene, stage.Data.Catalogue);
    }

    [Sample("front/hero-selection")]
    public static void Selection(SampleStage stage)
    {
        SelectionBegin(stage);
        stage.Manager.road.OnHeroPicked.Invoke("Tazia", "0");
    }

    [Sample("hero-selection-spell")]
    public static void SelectionSpell(SampleStage stage)
    {
        Selection(stage);
        BtnControllerHeroSelection.instance!.OnClickOpenSpellSelection();
    }

    [Sample("hero-selection-build")]
    public static void SelectionBuild(SampleStage stage)
    {
        Selection(stage);
        BtnControllerHeroSelection.instance!.OnClickSelectItemBuild();
    }

    [Sample("front/match-loading")]
    public static void MatchLoading(SampleStage stage)
    {
        // Added before the events are raised, so that it is on the stage when they come.
        stage.Add<LoadingMenuManager>();
        stage.Manager.road.OnLoading.Invoke(SampleMenu.Match());
        stage.Manager.road.OnLoadingProgress.Invoke(64);
    }
}
