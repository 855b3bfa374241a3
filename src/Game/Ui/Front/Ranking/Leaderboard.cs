using Tidehold.Game.Backend;
using Tidehold.Model;

namespace Tidehold.Game.Ui.Front;

/// <summary>A player and his place on a board; none beyond the places that are listed.</summary>
public sealed record RankedPlayer(int? Place, TDHUserProfile Profile) : ListedPlayer(Profile);

/// <summary>The best players by mmr, with their profiles.</summary>
static class Leaderboard
{
    public const int ListedPlaces = 100;

    /// <summary>A player whose profile can't be fetched is left out.</summary>
    public static IEnumerator<Wait> Fetch(LatestLoad load, int count, Action<List<RankedPlayer>> success, Action<string> failure)
    {
        var backend = TideholdBackEndManager.instance!;
        List<LeaderboardEntry>? entries = null;
        yield return Wait.For(backend.GetLeaderboard(reply => entries = reply.entries ?? [], failure, LeaderboardType.MMR, startNo: 1, count));
        if (entries == null) yield break;

        var (players, lastFailure) = (new RankedPlayer?[entries.Count], "");
        yield return Wait.For(load.ForEach(entries.Count, i =>
            backend.GetProfileOf(entries[i].userID ?? "", profile => players[i] = new RankedPlayer(entries[i].rank, profile), reason => lastFailure = reason)));
        List<RankedPlayer> found = [.. players.OfType<RankedPlayer>()];
        if (found.Count == 0 && entries.Count > 0) failure(lastFailure);
        else success(found);
    }
}
