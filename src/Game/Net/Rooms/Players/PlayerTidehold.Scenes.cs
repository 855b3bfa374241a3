namespace Tidehold.Game.Net;

/// <summary>The way into the match's scene, and back out.</summary>
public sealed partial class PlayerTidehold
{
    [Target]
    void SendClientToGame(string gameroomID, List<BasicPlayerInfo> playerInfo)
    {
        if (Manager.isLoadingGameScene) return;
        Manager.isLoadingGameScene = true;
        Run(LoadSceneRoutine(gameroomID, playerInfo));
    }

    /// <summary>Loads the match's scene under the loading screen, then tells the server.</summary>
    IEnumerator<Wait> LoadSceneRoutine(string gameroomID, List<BasicPlayerInfo> playerInfo)
    {
        try
        {
            if (!Peer.Scenes.Loaded.Any(scene => scene.Path == SceneNames.Match))
            {
                // Coming from anywhere else, the player returns to a running match.
                if (Peer.Scenes.Active.Path != SceneNames.HeroSelection) yield return Wait.For(Peer.Scenes.Load(SceneNames.HeroSelection).Wait());
                yield return Wait.For(EnterMatchScene(playerInfo));
                if (Peer.Scenes.Active.Path != SceneNames.Match) yield break;
            }
            Manager.currentGameroom = gameroomID;
            ThreadInvoker.instance.ExecutePreparation();
        }
        finally
        {
            Manager.isLoadingGameScene = false;
        }
        Manager.road.OnLoaded.Invoke();
        CmdReportReadyLoadSceneSignal(gameroomID);
    }

    [Command]
    void ReportReadyLoadSceneSignal(string gameroomID)
    {
        if (RoomOf(gameroomID) is not { stage: >= GameroomStage.Loading } room) return;
        room.readyDictionary[this] = true;
        if (room.stage == GameroomStage.Loading) return;
        room.AssignPlayerGameScene(this);
        room.gameplayManager!.CatchUp(this);
    }

    /// <summary>The player watches a match that others play.</summary>
    [Target]
    void SendObserverToGame(string gameroomID) => Run(WatchRoutine(gameroomID));

    IEnumerator<Wait> WatchRoutine(string gameroomID)
    {
        Manager.isSpectating = true;
        // The minimap and the scoreboard show Blue as the near side.
        Manager.currentFraction = Fraction.Blue;
        Manager.viewFraction = Fraction.Spectator;
        yield return Wait.For(EnterMatchScene([]));
        if (Peer.Scenes.Active.Path != SceneNames.Match) yield break;
        Manager.currentGameroom = gameroomID;
        ThreadInvoker.instance.ExecutePreparation();
        CmdReportWatching(gameroomID);
    }

    /// <summary>The observer's scene stands: he is told the gold, which clients count on by themselves.</summary>
    [Command]
    void ReportWatching(string gameroomID)
    {
        if (Manager.gamerooms.GetValueOrDefault(gameroomID) is not { gameplayManager: { } match } room || room.gamescene != Owner!.Place) return;
        Peer.Network.Server!.SendOnlyTo(connection => connection == Owner, () => match.allPlayers.ForEach(static player => player.SyncPlayerInfo()));
    }

    /// <summary>Builds the match's scene while the player looks at the loading screen. One that can't be built is not entered.</summary>
    IEnumerator<Wait> EnterMatchScene(List<BasicPlayerInfo> players)
    {
        Manager.road.OnLoading.Invoke(players);
        var match = Peer.Scenes.Load(SceneNames.Match, replaceOthers: false);
        yield return Wait.For(match.Wait());
        if (match.Scene != null) Peer.Scenes.Active = match.Scene;
        else Leave(MatchRefusal.LoadFailed);
    }

    /// <summary>Client: back to the menu, away from a match that did not come about.</summary>
    void Leave(MatchRefusal reason)
    {
        Manager.StopClient();
        Manager.road.OnRefused.Invoke(reason);
    }
}
