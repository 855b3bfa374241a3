namespace Tidehold.Game.Net;

/// <summary>One match on the server: its players, its scene and how far it has come.</summary>
public sealed class Gameroom
{
    public readonly string gameroomID;
    public readonly List<PlayerTidehold> teamBlue = [];
    public readonly List<PlayerTidehold> teamRed = [];

    /// <summary>Everybody who plays here, also those who are away, Blue first.</summary>
    public readonly List<PlayerTidehold> allPlayer = [];

    public readonly List<string> firstTeamUserId = [];
    public readonly List<string> secondTeamUserId = [];

    /// <summary>Who is ready in the current stage.</summary>
    public readonly Dictionary<PlayerTidehold, bool> readyDictionary = [];

    /// <summary>There from the moment that the room's scene has loaded.</summary>
    public GameplayManager? gameplayManager;
    public Scene? gamescene;
    public GameroomStage stage;

    /// <summary>When the players' countdown, to accept or to choose a hero, reaches 0, on the server's clock.</summary>
    public double countdownEndsAt;

    /// <summary>The parties in which the players came.</summary>
    public IReadOnlyList<Lobby> lobbies = [];

    public Gameroom(List<PlayerTidehold> firstTeam, List<PlayerTidehold> secondTeam, string matchmakingRoomID)
    {
        gameroomID = matchmakingRoomID;
        foreach (var player in firstTeam) Seat(player, TeamType.FirstTeam, firstTeamUserId);
        foreach (var player in secondTeam) Seat(player, TeamType.SecondTeam, secondTeamUserId);
    }

    public bool isStart => stage >= GameroomStage.Playing;
    public bool isEnd => stage == GameroomStage.Ended;

    public void PlayerJoinGameroom(PlayerTidehold player, TeamType team)
    {
        if (allPlayer.Contains(player)) return;
        (team == TeamType.SecondTeam ? teamRed : teamBlue).Add(player);
        allPlayer.Add(player);
    }

    public int GetPlayerReadyCount()
    {
        var count = 0;
        foreach (var ready in readyDictionary.Values)
            if (ready) count++;
        return count;
    }

    public bool IsEverybodyReady => GetPlayerReadyCount() >= allPlayer.Count;

    /// <summary>For the log: who isn't ready in the current stage.</summary>
    public string WhoIsNotReady() => string.Join(", ", allPlayer.Where(player => !readyDictionary[player]).Select(static player => player.userID));

    /// <summary>Those of the room who are connected.</summary>
    public IEnumerable<PlayerTidehold> Present => allPlayer.Where(static player => player.IsLive());

    public void EnterStage(GameroomStage next)
    {
        stage = next;
        ResetPlayerReady();
    }

    public void ResetPlayerReady()
    {
        foreach (var player in allPlayer) readyDictionary[player] = false;
    }

    /// <summary>The players of the same side; nobody for one who plays on none.</summary>
    public List<PlayerTidehold> SideOf(PlayerTidehold player) =>
        teamRed.Contains(player) ? teamRed : teamBlue.Contains(player) ? teamBlue : [];

    /// <summary>
    /// Takes one player a side off the lists who has left. False once everybody has; a room made for nobody stays.
    /// </summary>
    public bool CheckGameroomIntergrity()
    {
        RemoveOneGone(teamBlue);
        RemoveOneGone(teamRed);
        return teamBlue.Count + teamRed.Count > 0 || allPlayer.Count == 0;
    }

    /// <summary>Makes the room's scene the place where its players are, with a manager for the match.</summary>
    public void AssignGameScene(Scene sc, List<BasicPlayerInfo> bscs)
    {
        gamescene = sc;
        var manager = sc.Create(GameplayManager.Template);
        gameplayManager = manager.Get<GameplayManager>()!;
        gameplayManager.gameroomID = gameroomID;
        gameplayManager.allPlayerBasicInfo = bscs;
        sc.Peer.Network.Server!.Spawn(manager);
        foreach (var player in Present) AssignPlayerGameScene(player);
    }

    /// <summary>Shows a player all that is in the room; his client holds it back until its own scene has loaded.</summary>
    public void AssignPlayerGameScene(PlayerTidehold player)
    {
        gameplayManager!.AssignAuthorityBackToPlayerReconnect(player);
        player.Owner!.Place = gamescene;
        gameplayManager.TargetRpcAssignCurrentGameroom(player.Owner, gameroomID);
    }

    /// <summary>Gives a reconnecting player his old seat, with all that he had chosen.</summary>
    public void TakeBack(PlayerTidehold player)
    {
        var seat = allPlayer.FindIndex(old => old.userID == player.userID);
        var old = allPlayer[seat];
        if (old == player) return;
        player.TakeOver(old);
        allPlayer[seat] = player;
        readyDictionary.Remove(old, out var ready);
        readyDictionary[player] = ready && stage != GameroomStage.Loading;
        var side = firstTeamUserId.Contains(player.userID!) ? teamBlue : teamRed;
        side.Remove(old);
        side.Add(player);
        foreach (var lobby in lobbies) lobby.Replace(old, player);
    }

    /// <summary>Tells a reconnected player what he has missed, and brings him to where the others are.</summary>
    public void ShowWayBack(PlayerTidehold player)
    {
        player.TargetSendGameRoomID(null, gameroomID);
        player.TargetAssignCurrentFraction(null, (int)player.currentFraction);
        if (stage < GameroomStage.Loading)
        {
            player.TargetSendFoundMatchSignal(null, allPlayer.ConvertAll(static one => one.DescribeFound()));
            if (stage == GameroomStage.HeroSelection) player.ReturnToHeroSelection(this);
            else player.ReturnToAccepting(this);
            return;
        }
        player.TargetSendClientToGame(null, gameroomID, allPlayer.ConvertAll(static one => one.Describe()));
        // A running match is shown once his scene has loaded, so that what he gets is not seconds old.
        if (stage == GameroomStage.Loading && gameplayManager != null) AssignPlayerGameScene(player);
    }

    static void RemoveOneGone(List<PlayerTidehold> side)
    {
        var gone = side.FindIndex(static player => !player.IsLive());
        if (gone >= 0) side.RemoveAt(gone);
    }

    void Seat(PlayerTidehold player, TeamType team, List<string> userIDs)
    {
        if (!readyDictionary.TryAdd(player, false)) return;
        userIDs.Add(player.userID ?? "");
        PlayerJoinGameroom(player, team);
    }
}
