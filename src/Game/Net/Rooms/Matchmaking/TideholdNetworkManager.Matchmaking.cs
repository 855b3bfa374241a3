using Tidehold.Model;

namespace Tidehold.Game.Net;

/// <summary>Gathers players into teams and teams into matches.</summary>
public sealed partial class TideholdNetworkManager
{
    /// <summary>Teams of players without tickets that still have seats.</summary>
    public List<Team> incompleteTeam { get; } = [];

    /// <summary>Full teams that wait for their opponent.</summary>
    public List<Team> completeTeam { get; } = [];

    /// <summary>Teams being filled from tickets, by match and team name, oldest first.</summary>
    public OrderedDictionary<string, Team> preparedTeam { get; } = [];

    public Queue<IEnumerator<Wait>> getTicketInfomationQueue { get; } = [];

    /// <summary>Names the team that the next player without a ticket joins.</summary>
    public int localhosttestingindex;

    /// <summary>Looks tickets up one after the other, in the order in which they came.</summary>
    public IEnumerator<Wait> GetTicketRoutine()
    {
        while (true)
        {
            if (getTicketInfomationQueue.TryDequeue(out var next)) yield return Wait.For(Run(next));
            else yield return Wait.EndOfFrame;
        }
    }

    /// <summary>Puts the owner of a ticket into the team that it names.</summary>
    public IEnumerator<Wait> GetTicketInformation(string _ticketID, PlayerTidehold requestPlayer)
    {
        if (!requestPlayer.IsLive()) yield break;
        var (ticket, info, error) = (default(MMTicket), default(MMMatchInfo), default(string));
        yield return Wait.For(backend.GetMMTicket(_ticketID, (found, why) => (ticket, error) = (found, why)));
        if (ticket?.matchID != null)
            yield return Wait.For(backend.GetMMMatchInfo(ticket.matchID, (found, why) => (info, error) = (found, why)));
        if (!requestPlayer.IsLive() || requestPlayer.currentLobbyID != PlayerTidehold.None) yield break;
        if (ticket != null && (ticket.matchID == null || canceledMatchID.Contains(ticket.matchID) || gamerooms.ContainsKey(ticket.matchID)))
        {
            requestPlayer.TargetCloseMatchOver(null);
            yield break;
        }
        if (ticket?.matchID == null || info == null || ticket.userIDs?.Contains(requestPlayer.userID!) != true)
        {
            TurnAway(requestPlayer.Owner!, error);
            yield break;
        }
        SeatByTicket(requestPlayer, ticket.matchID, ticket.teamName, TypeOf(info.gameMode));
    }

    /// <summary>Pairs full teams; the one that was full first plays Blue. Gives up ticket teams that wait too long.</summary>
    public void MatchMaking()
    {
        if (!isServer) return;
        ReopenSeats();
        for (var c = 0; c < completeTeam.Count; c++)
        {
            var team = completeTeam[c];
            var other = completeTeam.FindIndex(c + 1, team.CanPlayAgainst);
            if (other < 0) continue;
            var opponent = completeTeam[other];
            completeTeam.RemoveAt(other);
            completeTeam.RemoveAt(c--);
            localhosttestingindex++;
            Run(OnMatchFound(team, opponent, isMatchMaking: team.HasTickets));
        }
        if (completeTeam.Count + preparedTeam.Count > 0) AgeTicketTeams();
    }

    /// <summary>Seats a player without a ticket in the oldest team that has room.</summary>
    public void StartWithoutTicket(PlayerTidehold player)
    {
        var lobby = CreateLobby(player, LobbyType.SOLO);
        var team = incompleteTeam.FirstOrDefault();
        if (team != null) team.JoinTeam(lobby);
        else incompleteTeam.Add(team = new Team(lobby, $"TEAM{localhosttestingindex}", settings.TeamType));
        if (!team.completed) return;
        incompleteTeam.Remove(team);
        completeTeam.Add(team);
    }

    public Team? GetIncompleteTeamByID(string id) => incompleteTeam.Find(team => team.matchID == id);

    public Lobby CreateLobby(PlayerTidehold leader, LobbyType lt) => new(leader, lt);

    void SeatByTicket(PlayerTidehold player, string matchID, string? teamName, LobbyType teamType)
    {
        // The player's own earlier connection may still hold a seat.
        ReopenSeats();

        var lobby = CreateLobby(player, LobbyType.SOLO);
        lobby.StartMatchmaking();
        var key = matchID + teamName;
        if (preparedTeam.TryGetValue(key, out var team)) team.JoinTeam(lobby);
        else preparedTeam[key] = team = new Team(lobby, matchID, teamType) { ticketKey = key };
        // Without the ticket's team name: which side a team plays is settled only when both are full.
        Peer.Log.Info($"Team {(team.lobbies.Count > 1 ? "Joined" : "Created")} {matchID} by {player.profile?.name}");
        if (!team.completed) return;

        Peer.Log.Info($"Team Completed {matchID}: {string.Join(", ", team.Players.Select(static member => member.profile?.name))}");
        completeTeam.Add(team);
        preparedTeam.Remove(key);
    }

    void ReportTeams()
    {
        Peer.Log.Debug($"In Complete Team Count ::: {preparedTeam.Count}");
        foreach (var team in preparedTeam.Values) Peer.Log.Debug($"{team.matchID} : {team.CheckTotalPlayer()} players.");
        Peer.Log.Debug($"Complete Team Count ::: {completeTeam.Count}");
        foreach (var team in completeTeam) Peer.Log.Debug(team.matchID);
    }

    /// <summary>Takes players who have left out of the waiting teams, so that others, or they themselves, can have the seats.</summary>
    void ReopenSeats()
    {
        for (var i = incompleteTeam.Count - 1; i >= 0; i--) incompleteTeam[i].RemoveGone();
        for (var i = 0; i < preparedTeam.Count; i++) preparedTeam.GetAt(i).Value.RemoveGone();
        for (var i = completeTeam.Count - 1; i >= 0; i--)
        {
            var team = completeTeam[i];
            if (!team.RemoveGone()) continue;
            completeTeam.RemoveAt(i);
            if (team.ticketKey != null) preparedTeam.TryAdd(team.ticketKey, team);
            else if (team.lobbies.Count > 0) incompleteTeam.Insert(0, team);
        }
    }

    /// <summary>A match ends with the first of its teams that times out, and the players of both are sent back.</summary>
    void AgeTicketTeams()
    {
        var waiting = completeTeam.Concat(preparedTeam.Values).Where(static team => team.HasTickets).ToList();
        foreach (var team in waiting)
            if ((team.timeOutSecond -= Peer.Clock.Delta) <= 0) EndAbnormally(team.matchID, MatchFailure.PlayersMissing);

        foreach (var team in waiting.Where(team => !inComingMatchID.Contains(team.matchID)))
        {
            completeTeam.Remove(team);
            preparedTeam.Remove(team.ticketKey!);
            foreach (var player in team.Players)
            {
                player.LeaveRoom();
                player.TargetReturnToLobby(null);
            }
        }
    }

    static LobbyType TypeOf(string? gameMode) => gameMode switch
    {
        GameModes.Ranked3v3 => LobbyType.DUO,
        GameModes.Ranked5v5 or GameModes.Normal5v5 => LobbyType.TEAM,
        _ => LobbyType.SOLO,
    };
}
