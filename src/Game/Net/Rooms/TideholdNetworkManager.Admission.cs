using Tidehold.Model;

namespace Tidehold.Game.Net;

/// <summary>Server: finds out who a client is by the pass that it shows.</summary>
public sealed partial class TideholdNetworkManager
{
    /// <summary>Why a player's connection ends when he comes again, as from another window.</summary>
    public const string TakenOver = "this player has connected from somewhere else";

    const int LongestPass = 200;

    internal PlayerPasses passes { get; } = new();

    /// <summary>Ends a connection, and tells the player and the log why.</summary>
    internal void TurnAway(Connection connection, string? reason)
    {
        reason ??= "the backend doesn't know this player";
        Peer.Log.Outside("turned away", $"{connection}: {reason}");
        Peer.Network.Server?.Disconnect(connection, reason);
    }

    void LetIn(Connection connection, string? pass)
    {
        if (pass?.Length > LongestPass) TurnAway(connection, "this is no pass");
        else if (pass?.Split(' ') is ["ticket", _, _]) Run(LetInByTicket(connection, pass));
        else if (passes.Read(pass) is { } known) LetInAs(known, connection, shown: pass);
        else if (settings.Ticketless || settings.Observers) LetInAs(Guid.NewGuid().ToString(), connection);
        else TurnAway(connection, "it only admits players who have a match there");
    }

    IEnumerator<Wait> LetInByTicket(Connection connection, string pass)
    {
        var (holder, error) = (default(PassHolder), default(string));
        yield return Wait.For(backend.RedeemPass(pass, (found, why) => (holder, error) = (found, why)));
        // From now on the match is known here, whatever becomes of this connection.
        if (holder is { matchID: { } matchID, isReturn: false }) Expect(matchID);
        if (connection.IsClosed) yield break;
        if (holder == null) TurnAway(connection, error);
        else LetInAs(holder.userID, connection, ticket: holder);
    }

    void LetInAs(string userID, Connection connection, string? shown = null, PassHolder? ticket = null)
    {
        connection.UserID = userID;
        // A player who comes back may be here before his old connection has timed out.
        Disconnect(userID, TakenOver);
        Peer.Network.Server?.Admit(connection, passes.Issue(connection, shown, ticket, Peer.Clock.Now));
    }

    void Disconnect(string userID, string reason)
    {
        if (players.Values.FirstOrDefault(player => player.userID == userID)?.Owner is { } connection) Peer.Network.Server?.Disconnect(connection, reason);
    }

    /// <summary>Who stays after his match would hold a seat for ever, and keep a fleet server from shutting down.</summary>
    void DisconnectLingerers()
    {
        foreach (var userID in passes.Expire(IsOpenMatch, Peer.Clock.Now)) Disconnect(userID, "the match is over");
    }

    bool IsOpenMatch(string matchID) => inComingMatchID.Contains(matchID) || gamerooms.ContainsKey(matchID);

    /// <summary>Forgets players who are gone and have no match here to come back to.</summary>
    void ForgetLeavers()
    {
        var needed = players.Values.Concat(gamerooms.Values.SelectMany(static room => room.allPlayer)).Select(static player => player.userID).ToHashSet();
        passes.ForgetAllBut(userID => needed.Contains(userID) || passes.TicketOf(userID)?.matchID is { } matchID && IsOpenMatch(matchID));
        foreach (var userID in allPlayerProfile.Keys)
            if (!needed.Contains(userID)) allPlayerProfile.Remove(userID);
    }
}
