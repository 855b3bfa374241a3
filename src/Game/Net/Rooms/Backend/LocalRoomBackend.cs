/*
 * Stands in for the backend when a server runs on its own. Each operation answers at its first
 * step and ends without waiting, yet it remains a routine: nothing happens until somebody runs it.
 * Look-ups of passes, tickets and matches answer null with a reason, and profiles come from the
 * guest names.
 */
using Tidehold.Model;

namespace Tidehold.Game.Net;

/// <summary>The answers of a server without a backend: everybody is a guest, and reports end in the log.</summary>
public sealed class LocalRoomBackend(Log log) : IRoomBackend
{
    const string NoTickets = "it plays without tickets";

    readonly GuestNames guests = new();

    public IEnumerator<Wait> Prepare()
    {
        // There is no catalogue to fetch, but the yield is needed to make this a routine.
        yield break;
    }

    public IEnumerator<Wait> RedeemPass(string pass, Action<PassHolder?, string?> answer)
    {
        // Null together with a reason is how a caller learns of a refusal.
        answer(null, NoTickets);
        yield break;
    }

    public IEnumerator<Wait> GetMMTicket(string ticketID, Action<MMTicket?, string?> answer)
    {
        answer(null, NoTickets);
        yield break;
    }

    public IEnumerator<Wait> GetMMMatchInfo(string matchID, Action<MMMatchInfo?, string?> answer)
    {
        answer(null, NoTickets);
        yield break;
    }

    public IEnumerator<Wait> GetUserProfile(string userID, Action<TDHUserProfile?, string?> answer)
    {
        // A null reason marks success, so every user id is given a guest's profile.
        answer(guests.ProfileOf(userID), null);
        yield break;
    }

    public IEnumerator<Wait> ReportMatchEnd(MatchEndReport report)
    {
        log.Info($"match {report.matchID} ended: {report.winnerTeam}");
        yield break;
    }

    public IEnumerator<Wait> ReportMatchEndAbnormally(string matchID, MatchFailure failure)
    {
        log.Info($"match {matchID} ended abnormally with {failure.Code}: {failure.Reason}");
        yield break;
    }
}
