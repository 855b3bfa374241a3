/*
 * Lets a player watch a running match or play without a ticket, and passes lobby replies on to the
 * client's screens. A client asks for the room ids, which arrive through OnRoomsListed, and then
 * names one to watch; the server either assigns him to that room or sends a reason, which arrives
 * through OnWatchRefused. Watching and ticketless play both require IsIdle. Replies meant for
 * BtnControllerLobby do nothing while it has no instance.
 */
using Tidehold.Game.Ui;
using Tidehold.Game.Ui.Front;

namespace Tidehold.Game.Net;

/// <summary>Matches without tickets, watching, and the replies to party lobbies.</summary>
public sealed partial class PlayerTidehold
{
    /// <summary>Server: the player neither searches, plays nor watches.</summary>
    bool IsIdle => currentLobbyID == None && currentGameroomID == None && Owner!.Place == null;

    [Command]
    void RequestAllGameroomID() =>
        TargetSendAllGameroomID(null, [.. Manager.gamerooms.Values.Where(room => !room.isEnd).Select(room => room.gameroomID)]);

    [Target]
    void SendAllGameroomID(List<string> gameroomids)
    {
        Manager.available_gameroomIDs = gameroomids;
        Manager.road.OnRoomsListed.Invoke(gameroomids);
    }

    /// <summary>
    /// A player whose seat in a room he left can still be taken back counts as busy, even when
    /// IsIdle holds.
    /// </summary>
    [Command]
    void RequestJoinRoom(string id)
    {
        if (!Manager.settings.Observers) RefuseToWatch("This server allows no observers.");
        else if (!IsIdle || Manager.FindLeftRoom(userID ?? "", matchID: null) != null)
            RefuseToWatch("You are in a match already.");
        else if (Manager.gamerooms.GetValueOrDefault(id) is not { isEnd: false, gameplayManager: not null } room)
        {
            // A listed room can still end up here: the list leaves out only ended rooms, while
            // watching also needs a gameplayManager.
            Peer.Log.Outside("Something wrong.....", $"player {connID} asks to watch a room in which no match runs");
            TargetSendWatchRefused(null, "That match isn't running.");
        }
        else
        {
            room.AssignPlayerGameScene(this);
            TargetSendObserverToGame(null, id);
        }
    }

    [Target]
    void SendWatchRefused(string reason) => Manager.road.OnWatchRefused.Invoke(reason);

    [Command]
    void StartMatchMakingRequest()
    {
        // hasEntered turns true only once the profile has loaded. A ticket holder or a busy player
        // gets neither an answer nor a log entry.
        if (!Manager.settings.Ticketless) Refuse("asks to play without a ticket, which this server doesn't allow");
        else if (!hasEntered) Refuse("asks to play before saying who he is");
        else if (Ticket == null && IsIdle) Manager.StartWithoutTicket(this);
    }

    [Target]
    void CreateLobbyRespond(string lobbyID) => BtnControllerLobby.instance?.ShowLobbyID(lobbyID);

    [Target]
    void JoinLobbyRespond(int lobbyType)
    {
        // A cast to an enum accepts any number, so one that names no mode is dropped first.
        if (Enum.IsDefined((TeamMode)lobbyType)) BtnControllerLobby.instance?.SelectMode((TeamMode)lobbyType, isCreator: true);
    }

    [Target]
    void SendNotFoundLobby() => ErrorNotification.Tell("!!Lobby Not Found!!");

    [Target]
    void PlayerProfileInCurrentLobbyRespond(List<string> userid) => BtnControllerLobby.instance?.SetLobbyPlayers([.. userid.Take(TeamMode.Team.Size())]);

    [Target]
    void SendFindingMatchPanelSyncOnOff(bool value) => BtnControllerLobby.instance?.SetFindingPanelOn(value);

    void RefuseToWatch(string reason)
    {
        Refuse($"asks to watch a match: {reason}");
        TargetSendWatchRefused(null, reason);
    }

    /// <summary>Notes a command that the player's own client would not have sent now.</summary>
    void Refuse(string what) => Peer.Log.Outside("refused", $"player {connID} {what}");
}
