/*
 * Talks to the backend service for a game server, with two ways of retrying. LookUp serves what a
 * player waits for and always ends in an answer, if need be a network error of its own making.
 * Deliver repeats match reports with growing pauses and counts them in PendingReports until they
 * are taken or given up. Prepare fills the catalogues that turn skus into ids; SendResult runs it
 * again if they are still empty.
 */
using System.Text.Json;
using Tidehold.API;
using Tidehold.Model;

namespace Tidehold.Game.Net;

/// <summary>The real backend. Look-ups are retried for a few seconds, since a player waits; reports for a quarter of an hour.</summary>
public sealed class RemoteRoomBackend(Service service, string gameServerName, Log log) : IRoomBackend
{
    public const string Unreachable = "it can't reach the backend";

    /// <summary>
    /// Seconds between tries. Deliver doubles its pause from 1 up to 60: 1, 2, 4, 8, 16, 32, then
    /// 60 fourteen times, which makes 903 seconds for 20 tries, besides the requests themselves.
    /// </summary>
    const float ShortestPause = 1, LongestPause = 60;
    const int LookUpTries = 5, ReportTries = 20, NotFound = 404;

    /// <summary>
    /// Gives a profile to users whom the backend answers with 404. IsFinal accepts that status, so
    /// they aren't asked for again.
    /// </summary>
    readonly GuestNames guests = new();
    /// <summary>
    /// From sku to backend id. Entries are added and never removed, and the first id for a sku
    /// stays.
    /// </summary>
    readonly Dictionary<string, string> heroIDs = [], itemIDs = [];
    /// <summary>
    /// Time at which a look-up last ran out of tries. Negative infinity lets the very first one
    /// have all its tries.
    /// </summary>
    double lastGivenUp = double.NegativeInfinity;

    public Service Service => service;

    /// <summary>What the backend calls this server. A fleet server learns it after its start.</summary>
    public string GameServerName { get; set; } = gameServerName;

    /// <summary>Match reports that the backend hasn't taken yet.</summary>
    public int PendingReports { get; private set; }

    /// <summary>The server is about to stop: pending reports are retried every second.</summary>
    public bool IsHurried { get; set; }

    /// <summary>
    /// Both lists are needed. If just one arrived, Prepare fetches both again, which TryAdd makes
    /// harmless.
    /// </summary>
    bool HasCatalogue => heroIDs.Count > 0 && itemIDs.Count > 0;

    static double Now => Peer.Current.Clock.Now;

    public IEnumerator<Wait> Prepare()
    {
        // A failed reply without a list adds nothing and raises no error here; HasCatalogue shows
        // later whether the fetch worked.
        yield return Wait.For(service.ListHeroes(reply =>
        {
            foreach (var hero in reply.heroes ?? []) heroIDs.TryAdd(hero.sku!, hero.id!);
        }));
        yield return Wait.For(service.ListItems(reply =>
        {
            foreach (var item in reply.items ?? []) itemIDs.TryAdd(item.sku!, item.id!);
        }));
    }

    public IEnumerator<Wait> RedeemPass(string pass, Action<PassHolder?, string?> answer)
    {
        // The entry id is made once, outside the retried request, so every try sends the same one.
        // The server's name is read anew at each try, as it may be set later.
        var request = new PassRedemption(pass, entryID: Guid.NewGuid().ToString());
        return LookUp<Service.RedeemPassResponse>(back => service.RedeemPass(GameServerName, request, back), reply => answer(reply.holder, reply.errorMsg));
    }

    /// <summary>
    /// Asks for a list of one; an empty list answers null.
    /// </summary>
    public IEnumerator<Wait> GetMMTicket(string ticketID, Action<MMTicket?, string?> answer) => LookUp<Service.GetMMTicketsResponse>(
        back => service.GetMMTickets([ticketID], back), reply => answer(reply.tickets?.FirstOrDefault(), reply.errorMsg));

    public IEnumerator<Wait> GetMMMatchInfo(string matchID, Action<MMMatchInfo?, string?> answer) => LookUp<Service.GetMMMatchInfoResponse>(
        back => service.GetMMMatchInfo(matchID, back), reply => answer(reply.matchInfo, reply.errorMsg));

    /// <summary>A player without an account plays as a guest.</summary>
    public IEnumerator<Wait> GetUserProfile(string userID, Action<TDHUserProfile?, string?> answer) => LookUp<Service.GetUserProfileByUserIDResponse>(
        back => service.GetUserProfileByUserID(userID, back),
        reply => answer(reply.statusCode == NotFound ? guests.ProfileOf(userID) : reply.profile, reply.errorMsg));

    /// <summary>
    /// Deliver calls the lambda once per try, so each try starts a fresh SendResult with the
    /// untouched report.
    /// </summary>
    public IEnumerator<Wait> ReportMatchEnd(MatchEndReport report) => Deliver($"The result of match {report.matchID}", back => SendResult(report, back));

    public IEnumerator<Wait> ReportMatchEndAbnormally(string matchID, MatchFailure failure) =>
        Deliver($"The end of match {matchID}", back => service.ReportMatchEndAbnormally(matchID, failure.Code, failure.Reason, back));

    /// <summary>Translates a copy of the report, so that every try starts from the skus.</summary>
    IEnumerator<Wait> SendResult(MatchEndReport original, Action<Service.ReportMatchEndResponse> callback)
    {
        if (!HasCatalogue) yield return Wait.For(Prepare());
        if (!HasCatalogue)
        {
            // Reported as a network error, because status 0 alone would count as final and Deliver
            // would stop trying.
            callback(BaseWSResponse.FromNetworkError<Service.ReportMatchEndResponse>(0, "the catalogue could not be fetched"));
            yield break;
        }
        // The trip through JSON makes a deep copy. Writing ids into the original would make the
        // next try look them up as skus and find nothing.
        var report = JsonSerializer.SerializeToElement(original, WireJson.Options).Deserialize<MatchEndReport>(WireJson.Options)!;
        // A sku that the catalogue lacks becomes an empty string, and the report is sent all the
        // same.
        foreach (var one in report.preparations ?? []) one.heroID = heroIDs.GetValueOrDefault(one.heroID ?? "", "");
        foreach (var one in report.userStats ?? [])
        {
            one.heroID = heroIDs.GetValueOrDefault(one.heroID ?? "", "");
            // Unknown items become empty strings too, so the list keeps its length and order.
            one.items = [.. (one.items ?? []).Select(sku => itemIDs.GetValueOrDefault(sku, ""))];
        }
        yield return Wait.For(service.ReportMatchEnd(
            report.matchID, report.matchStartedAt, report.matchEndedAt, report.winnerTeam, report.preparations ?? [], report.userStats ?? [], callback));
    }

    IEnumerator<Wait> LookUp<T>(Func<Action<T>, IEnumerator<Wait>> request, Action<T> answer) where T : BaseWSResponse, new()
    {
        // Ticket look-ups queue: when one has just been given up, those behind it get one try each.
        for (var triesLeft = Now - lastGivenUp < ShortestPause ? 1 : LookUpTries; triesLeft > 0; triesLeft--)
        {
            var reply = new T();
            yield return Wait.For(request(answered => reply = answered));
            if (IsFinal(reply))
            {
                answer(reply);
                yield break;
            }
            // No pause follows the last try, so five failed tries cost four seconds of waiting
            // besides the requests.
            if (triesLeft > 1) yield return Wait.Seconds(ShortestPause);
        }
        // If one gives up at 100.0, a look-up that starts at 100.4 gets a single try; from 101.0
        // on it gets five again. A single try that fails sets the mark anew.
        lastGivenUp = Now;
        answer(BaseWSResponse.FromNetworkError<T>(0, Unreachable));
    }

    /// <summary>Players have earned what a report holds, so it outlasts a backend that is away. Repeating one does no harm.</summary>
    IEnumerator<Wait> Deliver(string what, Func<Action<Service.ReportMatchEndResponse>, IEnumerator<Wait>> report)
    {
        // Counted from the routine's first step; the finally block takes it back however the
        // routine ends, whether taken, lost or disposed of early.
        PendingReports++;
        try
        {
            // While IsHurried is set, the limit of 20 tries doesn't apply, and the loop goes on
            // until an answer is final.
            for (var (tries, pause) = (0, ShortestPause); tries < ReportTries || IsHurried; tries++, pause = Math.Min(pause * 2, LongestPause))
            {
                var reply = new Service.ReportMatchEndResponse();
                yield return Wait.For(report(answer => reply = answer));
                log.Info($"{what}: success : {reply.success}, errorMsg: {reply.errorMsg}");
                if (IsFinal(reply)) yield break;
                var failedAt = Now;
                // The condition is checked again during the wait, so setting IsHurried cuts short
                // even a pause of 60 seconds that has already begun.
                yield return Wait.Until(() => Now - failedAt >= (IsHurried ? ShortestPause : pause));
            }
            log.Error($"{what} is lost: the backend did not take it.");
        }
        finally
        {
            PendingReports--;
        }
    }

    /// <summary>
    /// Any answer below 500 settles the matter, refusals included: 404 is final, while 503 or a
    /// network error leads to another try.
    /// </summary>
    static bool IsFinal(BaseWSResponse reply) => !reply.isNetworkError && reply.statusCode < 500;
}
