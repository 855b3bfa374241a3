namespace Tidehold.Game.Net;

/// <summary>The found match: its announcement, everybody's yes, and the end when somebody doesn't answer.</summary>
public sealed partial class PlayerTidehold
{
    [Target]
    void SendGameRoomID(string gameroomID) => Manager.currentGameroom = currentGameroomID = gameroomID;

    [Target]
    void AssignCurrentFraction(int fraction)
    {
        Manager.isSpectating = false;
        Manager.currentFraction = (Fraction)fraction;
        Manager.viewFraction = Manager.currentFraction;
        FractionStructureManager.onChangeFraction.Invoke();
    }

    [Target]
    void SendFoundMatchSignal(List<BasicPlayerInfo> players) => Manager.road.OnMatchFound.Invoke(players);

    /// <summary>Server: tells a reconnected player how long the prompt still stands, and who has accepted.</summary>
    public void ReturnToAccepting(Gameroom room)
    {
        TargetResumeAccepting(null, (float)(room.countdownEndsAt - Peer.Clock.Now));
        foreach (var ready in room.allPlayer.Where(one => room.readyDictionary[one])) TargetSendReadyResponse(null, ready.CardKey);
    }

    [Target]
    void ResumeAccepting(float secondsLeft) => Manager.road.OnAcceptingResumed.Invoke(secondsLeft);

    /// <summary>The player accepts the match, or stands by his hero.</summary>
    [Command]
    void SendReadySignal(string gameroomID)
    {
        if (RoomOf(gameroomID) is not { } room) return;
        if (room.stage != GameroomStage.Accepting && (room.stage != GameroomStage.HeroSelection || confirmSelectedHero == ""))
        {
            Refuse($"says to be ready while his match is at {room.stage}");
            return;
        }
        room.readyDictionary[this] = true;
        foreach (var player in room.Present) player.TargetSendReadyResponse(null, CardKey);
    }

    [Target]
    void SendReadyResponse(string index) => Manager.road.OnPlayerReady.Invoke(index);

    [Target]
    void CloseFoundMatchSignal() => Leave(MatchRefusal.OthersDidNotAccept);

    [Target]
    void CloseFoundMatchBanSignal() => Leave(MatchRefusal.DidNotAccept);

    /// <summary>The named room if the player has a seat there.</summary>
    Gameroom? RoomOf(string gameroomID)
    {
        if (Manager.gamerooms.GetValueOrDefault(gameroomID) is { } room && room.readyDictionary.ContainsKey(this)) return room;
        Refuse($"speaks of a room {gameroomID} that he has no seat in");
        return null;
    }
}
