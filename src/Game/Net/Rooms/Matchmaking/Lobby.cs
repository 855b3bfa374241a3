using System.Globalization;

namespace Tidehold.Game.Net;

/// <summary>A party of players, its leader first.</summary>
public sealed class Lobby
{
    public readonly string lobbyID = Math.Abs((long)Guid.NewGuid().GetHashCode()).ToString(CultureInfo.InvariantCulture);
    public readonly LobbyType lobbyType;
    public readonly List<PlayerTidehold> players = [];
    public bool isMatchmaking;
    public bool isQueueInTeam;
    public string currentGameroomID = PlayerTidehold.None;

    public Lobby(PlayerTidehold leader, LobbyType lt)
    {
        lobbyType = lt;
        JoinLobby(leader);
    }

    public void JoinLobby(PlayerTidehold player)
    {
        if (players.Contains(player)) return;
        players.Add(player);
        StopMatchmaking();
        player.currentLobbyID = lobbyID;
    }

    public void RemovePlayer(PlayerTidehold player)
    {
        if (players.Remove(player)) player.currentLobbyID = PlayerTidehold.None;
    }

    /// <summary>Gives a member's place to the player object with which he came back.</summary>
    public void Replace(PlayerTidehold old, PlayerTidehold player)
    {
        var place = players.IndexOf(old);
        if (place >= 0) players[place] = player;
    }

    public void StartMatchmaking() => isMatchmaking = true;

    public void StopMatchmaking() => isMatchmaking = isQueueInTeam = false;

    /// <summary>Drops one member who has left and stops the search; true when nobody has.</summary>
    public bool CheckPlayerIntergrity()
    {
        var gone = players.FindIndex(player => !player.IsLive());
        if (gone < 0) return true;
        players.RemoveAt(gone);
        StopMatchmaking();
        return false;
    }

    public List<string> GetAllPlayersID() => [.. players.Select(player => player.profile?.userID ?? "")];

    public bool CheckZeroPlayer() => players.Count == 0;

    /// <summary>Opens the hero selection for every member.</summary>
    public void ToHeroSelection()
    {
        foreach (var player in players)
            if (player.IsLive()) player.TargetSendClientToCharacterSelection(null);
    }

    /// <summary>Sends every member into the match's scene, with a record of everybody who plays there.</summary>
    public void AssignGameroom(string roomID, List<PlayerTidehold> allPlayer)
    {
        currentGameroomID = roomID;
        var records = allPlayer.ConvertAll(player => player.Describe());
        foreach (var player in players)
            if (player.IsLive()) player.TargetSendClientToGame(null, roomID, records);
    }
}
