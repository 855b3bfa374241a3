using Tidehold.Model;

namespace Tidehold.Game.Net;

/// <summary>From a found match to a running room, and the room's end once nobody is left.</summary>
public sealed partial class TideholdNetworkManager
{
    public const float AcceptSeconds = 30;

    public const float HeroSelectionSeconds = 60;

    /// <summary>Time for what clients send when their countdown ends.</summary>
    const float SelectionGraceSeconds = 3;

    /// <summary>How long a match waits for players whose scene doesn't load.</summary>
    public const float forceStartGameTime = 10;

    /// <summary>Server: the matches by room id.</summary>
    public Dictionary<string, Gameroom> gamerooms { get; } = [];

    /// <summary>Leads the players of two teams into their match, or back when somebody doesn't come along.</summary>
    public IEnumerator<Wait> OnMatchFound(Team a, Team b, bool isMatchMaking)
    {
        Peer.Log.Info("|GameServer| match is found");
        if (CreateGame(a, b, isMatchMaking) is { } gr) yield return Wait.For(OrDissolve(gr, Run(LeadIntoMatch(gr, a, b))));
    }

    /// <summary>Waits for a step of a room's start-up. If that throws, the room is given up rather than left to hang.</summary>
    internal IEnumerator<Wait> OrDissolve(Gameroom gr, Routine step)
    {
        yield return Wait.For(step);
        if (step.HasFailed && Holds(gr)) Dissolve(gr, MatchFailure.StartUpFailed);
    }

    /// <summary>A stage that fails dissolves the room.</summary>
    IEnumerator<Wait> LeadIntoMatch(Gameroom gr, Team a, Team b)
    {
        yield return Wait.For(AwaitAcceptance(gr, a, b));
        if (Holds(gr)) yield return Wait.For(AwaitHeroes(gr));
        if (Holds(gr)) yield return Wait.For(AwaitScenes(gr, a, b));
    }

    IEnumerator<Wait> AwaitAcceptance(Gameroom gr, Team a, Team b)
    {
        var found = gr.allPlayer.ConvertAll(static player => player.DescribeFound());
        a.SendSignalFoundMatch(found);
        b.SendSignalFoundMatch(found);
        foreach (var player in gr.Present) player.TargetAssignCurrentFraction(null, (int)player.currentFraction);
        gr.countdownEndsAt = Peer.Clock.Now + AcceptSeconds;

        yield return AllReady(gr, AcceptSeconds);
        if (!Holds(gr) || gr.IsEverybodyReady) yield break;
        Dissolve(gr, MatchFailure.NotReady,
            whoWasReady: static player => player.TargetCloseFoundMatchSignal(null),
            whoWasNot: static player => player.TargetCloseFoundMatchBanSignal(null));
    }

    IEnumerator<Wait> AwaitHeroes(Gameroom gr)
    {
        Peer.Log.Info("|GameServer| Send players to heroselection");
        gr.EnterStage(GameroomStage.HeroSelection);
        gr.countdownEndsAt = Peer.Clock.Now + HeroSelectionSeconds;
        SendLobbyToHeroSelection(gr.lobbies);

        yield return AllReady(gr, HeroSelectionSeconds + SelectionGraceSeconds);
        if (!Holds(gr) || gr.IsEverybodyReady) yield break;
        Dissolve(gr, MatchFailure.NotReady, whoWasNot: static player => player.TargetBanAndReturnToMainMenu(null));
    }

    IEnumerator<Wait> AwaitScenes(Gameroom gr, Team a, Team b)
    {
        Peer.Log.Info("|GameServer| Send players to game");
        gr.EnterStage(GameroomStage.Loading);
        SendLobbyToGameroom(a.lobbies, b.lobbies, gr);
        yield return Wait.For(LoadGameSceneLobby(gr, gr.allPlayer.ConvertAll(static player => player.Describe())));
        if (gr.gameplayManager == null) yield break;

        yield return AllReady(gr, forceStartGameTime);
        if (!Holds(gr)) yield break;
        if (!gr.IsEverybodyReady) Peer.Log.Info($"|GameServer| {gr.gameroomID} doesn't wait for {gr.WhoIsNotReady()}");
        gr.stage = GameroomStage.Playing;
        gr.gameplayManager.initialized = true;
    }

    /// <summary>Makes the room and tells every player its id.</summary>
    public Gameroom? CreateGame(Team a, Team b, bool isMatchMaking)
    {
        var id = isMatchMaking ? a.matchID : Guid.NewGuid().ToString();
        if (gamerooms.ContainsKey(id))
        {
            Peer.Log.Warning($"there is a room {id} already: its second match is refused");
            return null;
        }
        var gr = gamerooms[id] = new Gameroom([.. a.Players], [.. b.Players], id);
        gr.lobbies = [.. a.lobbies, .. b.lobbies];
        foreach (var player in gr.Present)
        {
            player.currentFraction = gr.teamRed.Contains(player) ? Fraction.Red : Fraction.Blue;
            player.currentGameroomID = id;
            player.TargetSendGameRoomID(null, id);
        }
        return gr;
    }

    public void SendLobbyToHeroSelection(IEnumerable<Lobby> lobbies)
    {
        foreach (var lobby in lobbies) lobby.ToHeroSelection();
    }

    /// <summary>Sends everybody into the match's scene.</summary>
    public void SendLobbyToGameroom(List<Lobby> lobbiesA, List<Lobby> lobbiesB, Gameroom gr)
    {
        for (var i = 0; i < gr.allPlayer.Count; i++) Peer.Log.Info($"{i + 1}. {gr.allPlayer[i].profile?.name}, {gr.allPlayer[i].currentFraction}");
        foreach (var lobby in lobbiesA.Concat(lobbiesB)) lobby.AssignGameroom(gr.gameroomID, gr.allPlayer);
    }

    /// <summary>Loads the room's own copy of the match's scene.</summary>
    public IEnumerator<Wait> LoadGameSceneLobby(Gameroom gameroom, List<BasicPlayerInfo> bscs)
    {
        var load = Peer.Scenes.Load(SceneNames.Match, replaceOthers: false);
        yield return Wait.For(load.Wait());
        if (load.Scene == null) Dissolve(gameroom, MatchFailure.StartUpFailed);
        else if (Holds(gameroom)) gameroom.AssignGameScene(load.Scene, bscs);
        else Peer.Scenes.Unload(load.Scene);
    }

    /// <summary>Ends one room a frame that everybody has left.</summary>
    public void GameRoomManager()
    {
        if (!isServer) return;
        foreach (var room in gamerooms.Values)
        {
            if (room.CheckGameroomIntergrity()) continue;
            RemoveRoom(room);
            return;
        }
    }

    /// <summary>Takes a room apart. Who is still there may look for another match.</summary>
    public void RemoveRoom(Gameroom room)
    {
        gamerooms.Remove(room.gameroomID);
        EndAbnormally(room.gameroomID, MatchFailure.Abandoned);
        foreach (var player in room.Present)
        {
            // He was still loading when the others left.
            if (room.isStart && player.Owner!.Place != room.gamescene) player.TargetCloseMatchOver(null);
            player.LeaveRoom();
        }
        VisionThread.instance?.RemoveGame(room.gameroomID);
        if (room.gamescene == null) return;
        foreach (var guest in players.Values)
            if (guest.Owner!.Place == room.gamescene) guest.Owner.Place = null;
        Peer.Scenes.Unload(room.gamescene);
    }

    /// <summary>The match, still under way, in which a user has a seat.</summary>
    /// <param name="matchID">The match of his ticket, if he has one: no other will do.</param>
    public Gameroom? FindLeftRoom(string userID, string? matchID) => gamerooms.Values.FirstOrDefault(room =>
        !room.isEnd && (matchID == null || room.gameroomID == matchID) && (room.firstTeamUserId.Contains(userID) || room.secondTeamUserId.Contains(userID)));

    /// <summary>Until every player is ready, time is up, or the room is gone.</summary>
    Wait AllReady(Gameroom gr, float seconds)
    {
        var end = Peer.Clock.Now + seconds;
        return Wait.Until(() => gr.IsEverybodyReady || Peer.Clock.Now >= end || !Holds(gr));
    }

    bool Holds(Gameroom gr) => gamerooms.GetValueOrDefault(gr.gameroomID) == gr;

    /// <summary>Gives up a match that never began, and reports it. Players go back to their lobby unless told otherwise.</summary>
    void Dissolve(Gameroom gr, MatchFailure failure, Action<PlayerTidehold>? whoWasReady = null, Action<PlayerTidehold>? whoWasNot = null)
    {
        Peer.Log.Info($"|GameServer| {gr.gameroomID} is given up at {gr.stage}: {failure.Reason} Not ready: {gr.WhoIsNotReady()}");
        gr.stage = GameroomStage.Ended;
        EndAbnormally(gr.gameroomID, failure);
        foreach (var player in gr.Present)
        {
            if ((gr.readyDictionary[player] ? whoWasReady : whoWasNot) is { } sendBack) sendBack(player);
            else player.TargetReturnToLobby(null);
        }
        RemoveRoom(gr);
    }
}
