using Tidehold.API;
using Tidehold.Model;

namespace Tidehold.Game.Net;

/// <summary>The answers of the backend, for a game server that it knows by this name and the service's key.</summary>
public sealed class RemoteRoomBackend(Service service, string gameServerName, Log log) : IRoomBackend
{
    const float ShortestPause = 1, LongestPause = 60;
    const int Tries = 20, NotFound = 404;

    readonly Dictionary<string, string> heroIDs = [], itemIDs = [];

    public IEnumerator<Wait> Prepare()
    {
        yield return Wait.For(service.ListHeroes(reply =>
        {
            foreach (var hero in reply.heroes ?? []) heroIDs.TryAdd(hero.sku!, hero.id!);
        }));
        yield return Wait.For(service.ListItems(reply =>
        {
            foreach (var item in reply.items ?? []) itemIDs.TryAdd(item.sku!, item.id!);
        }));
    }

    public IEnumerator<Wait> GetMMTicket(string ticketID, Action<MMTicket?, string?> answer) =>
        service.GetMMTickets([ticketID], reply => answer(reply.tickets?.FirstOrDefault(), reply.errorMsg));

    public IEnumerator<Wait> GetMMMatchInfo(string matchID, Action<MMMatchInfo?, string?> answer) =>
        service.GetMMMatchInfo(matchID, reply => answer(reply.matchInfo, reply.errorMsg));

    /// <summary>Who has no account plays as a guest.</summary>
    public IEnumerator<Wait> GetUserProfile(string userID, Action<TDHUserProfile?, string?> answer) => service.GetUserProfileByUserID(
        userID, reply => answer(reply.statusCode == NotFound ? LocalRoomBackend.Guest(userID) : reply.profile, reply.errorMsg));

    public IEnumerator<Wait> ReportServerUsage(int activePlayerCount) => service.ReportServerUsage(gameServerName, activePlayerCount, null);

    public IEnumerator<Wait> ReportMatchEnd(MatchEndReport report)
    {
        if (heroIDs.Count == 0) yield return Wait.For(Prepare());
        foreach (var one in report.preparations ?? []) one.heroID = heroIDs.GetValueOrDefault(one.heroID ?? "", "");
        foreach (var one in report.userStats ?? [])
        {
            one.heroID = heroIDs.GetValueOrDefault(one.heroID ?? "", "");
            one.items = [.. (one.items ?? []).Select(sku => itemIDs.GetValueOrDefault(sku, ""))];
        }
        yield return Wait.For(Deliver($"The result of match {report.matchID}", callback => service.ReportMatchEnd(
            report.matchID, report.matchStartedAt, report.matchEndedAt, report.winnerTeam, report.preparations ?? [], report.userStats ?? [], callback)));
    }

    public IEnumerator<Wait> ReportMatchEndAbnormally(string matchID, int failureCode, string failureReason) => Deliver(
        $"The end of match {matchID}", callback => service.ReportMatchEndAbnormally(matchID, failureCode, failureReason, callback));

    /// <summary>Players have earned what a report holds, so it outlasts a backend that is away. Repeating one does no harm.</summary>
    IEnumerator<Wait> Deliver(string what, Func<Action<Service.ReportMatchEndResponse>, IEnumerator<Wait>> report)
    {
        var pause = ShortestPause;
        for (var i = 0; i < Tries; i++, pause = Math.Min(pause * 2, LongestPause))
        {
            var reply = new Service.ReportMatchEndResponse();
            yield return Wait.For(report(answer => reply = answer));
            log.Info($"{what}: success : {reply.success}, errorMsg: {reply.errorMsg}");
            if (!reply.isNetworkError && reply.statusCode < 500) yield break;
            yield return Wait.Seconds(pause);
        }
        log.Error($"{what} is lost: the backend did not take it.");
    }
}
