namespace Tidehold.Game.Net;

/// <summary>One side of a match that is being put together.</summary>
public sealed class Team
{
    /// <summary>How many players make the team complete.</summary>
    public readonly int maxPlayer;
    public readonly List<Lobby> lobbies = [];
    public readonly string matchID;
    public bool completed;

    /// <summary>Where tickets find the team while it fills; null for a team of players without tickets.</summary>
    public string? ticketKey;

    /// <summary>Seconds left to find the other side. Teams without tickets wait for ever.</summary>
    public float timeOutSecond = 40;

    public Team(Lobby lobby, string _matchID, LobbyType lobbyType)
    {
        maxPlayer = SizeOf(lobbyType);
        matchID = _matchID;
        lobby.isQueueInTeam = true;
        JoinTeam(lobby);
    }

    public static int SizeOf(LobbyType lobbyType) => lobbyType switch
    {
        LobbyType.SOLO => 1,
        LobbyType.DUO => 3,
        _ => 5,
    };

    public bool HasTickets => ticketKey != null;

    /// <summary>A ticket team waits for the other side of its match; teams without tickets take each other.</summary>
    public bool CanPlayAgainst(Team other) => HasTickets == other.HasTickets && (!HasTickets || matchID == other.matchID);

    public IEnumerable<PlayerTidehold> Players => lobbies.SelectMany(lobby => lobby.players);

    public void JoinTeam(Lobby lobby)
    {
        lobbies.Add(lobby);
        if (CheckTotalPlayer() == maxPlayer) completed = true;
    }

    public int CheckTotalPlayer() => lobbies.Sum(lobby => lobby.players.Count);

    /// <summary>Takes a lobby out; a team without any leaves the waiting ones.</summary>
    public void RemoveLobby(Lobby lobby)
    {
        lobbies.Remove(lobby);
        if (lobbies.Count == 0) TideholdNetworkManager.instance.incompleteTeam.Remove(this);
    }

    /// <summary>Takes players out who have left; says whether there were any.</summary>
    public bool RemoveGone()
    {
        var changed = false;
        for (var i = lobbies.Count - 1; i >= 0; i--)
        {
            while (!lobbies[i].CheckPlayerIntergrity()) changed = true;
            if (lobbies[i].CheckZeroPlayer()) RemoveLobby(lobbies[i]);
        }
        completed &= !changed;
        return changed;
    }

    public bool JoinValidation(Team team) =>
        maxPlayer == team.maxPlayer && CheckTotalPlayer() + team.CheckTotalPlayer() <= maxPlayer;

    public Team MergeTeam(Team team)
    {
        foreach (var lobby in team.lobbies) JoinTeam(lobby);
        return this;
    }

    /// <summary>Shows every member the match that was found, with everybody in it.</summary>
    public void SendSignalFoundMatch(List<BasicPlayerInfo> allusernames)
    {
        foreach (var player in Players)
            if (player.IsLive()) player.TargetSendFoundMatchSignal(null, allusernames);
    }
}
