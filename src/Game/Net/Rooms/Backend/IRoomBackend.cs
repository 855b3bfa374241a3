using Tidehold.Model;

namespace Tidehold.Game.Net;

/// <summary>
/// All that a game server asks of the backend. Every operation is a routine that gives its one answer, or null and the
/// reason, before it ends.
/// </summary>
public interface IRoomBackend
{
    /// <summary>Finds the services and fetches the catalogues of heroes and items.</summary>
    IEnumerator<Wait> Prepare();

    /// <summary>Uses up the pass that a client showed, and tells whose it was.</summary>
    IEnumerator<Wait> RedeemPass(string pass, Action<PassHolder?, string?> answer);

    IEnumerator<Wait> GetMMTicket(string ticketID, Action<MMTicket?, string?> answer);
    IEnumerator<Wait> GetMMMatchInfo(string matchID, Action<MMMatchInfo?, string?> answer);
    IEnumerator<Wait> GetUserProfile(string userID, Action<TDHUserProfile?, string?> answer);

    /// <summary>The report names heroes and items by their sku; the backend's ids take their place here.</summary>
    IEnumerator<Wait> ReportMatchEnd(MatchEndReport report);

    IEnumerator<Wait> ReportMatchEndAbnormally(string matchID, MatchFailure failure);
}
