/*
 * Answers the room manager's questions out of memory. Each request is a coroutine made by Later,
 * which waits one frame and then calls back, so callers meet the same delayed answers as with a
 * remote service. Tests steer it through HasEnded and Entered and read what was reported from
 * Winners, FailureCodes and TicketLookUps.
 */
using Tidehold.Model;

namespace Tidehold.Matches.Tests.Rooms;

/// <summary>A matchmaker with one match of three against three. A side shares a ticket; a pass is "ticket SIDE USER".</summary>
sealed class FakeBackend : IRoomBackend
{
    public const string MatchID = "m1";

    public List<int> FailureCodes { get; } = [];
    public List<string?> Winners { get; } = [];
    public int TicketLookUps { get; private set; }
    public bool HasEnded { get; set; }

    /// <summary>Who has entered the match, here or before the server was restarted.</summary>
    public HashSet<string> Entered { get; } = [];

    /// <summary>
    /// Read when the answer is given, not when the question is asked, so a match that ends in
    /// between is already missing from it.
    /// </summary>
    string? LiveMatch => HasEnded ? null : MatchID;

    public IEnumerator<Wait> Prepare() => Later(() => { });

    /// <summary>
    /// "ticket A A1" gives user A1 with ticket A. Add returns false for a name that is already in
    /// the set, so the first pass of A1 is no return and the second one is.
    /// </summary>
    public IEnumerator<Wait> RedeemPass(string pass, Action<PassHolder?, string?> answer) =>
        Later(() => answer(new PassHolder(pass.Split(' ')[2], pass.Split(' ')[1], LiveMatch, isReturn: !Entered.Add(pass.Split(' ')[2])), null));

    /// <summary>
    /// The ticket doubles as the team name: ticket "A" holds A1, A2 and A3.
    /// </summary>
    public IEnumerator<Wait> GetMMTicket(string ticketID, Action<MMTicket?, string?> answer) => Later(() =>
    {
        TicketLookUps++;
        answer(new MMTicket { matchID = LiveMatch, teamName = ticketID, userIDs = [$"{ticketID}1", $"{ticketID}2", $"{ticketID}3"] }, null);
    });

    public IEnumerator<Wait> GetMMMatchInfo(string matchID, Action<MMMatchInfo?, string?> answer) =>
        Later(() => answer(new MMMatchInfo { matchID = matchID, gameMode = "gamemode.rank.3v3" }, null));

    public IEnumerator<Wait> GetUserProfile(string userID, Action<TDHUserProfile?, string?> answer) =>
        Later(() => answer(new TDHUserProfile { userID = userID, name = userID }, null));

    public IEnumerator<Wait> ReportMatchEnd(MatchEndReport report) => Later(() => Winners.Add(report.winnerTeam));

    public IEnumerator<Wait> ReportMatchEndAbnormally(string matchID, MatchFailure failure) => Later(() => FailureCodes.Add(failure.Code));

    static IEnumerator<Wait> Later(Action answer)
    {
        yield return Wait.NextFrame;
        answer();
    }
}
