namespace Tidehold.Services;

/// <summary>
/// Puts two even sides together from parties that stay together. The one that has waited longest chooses, and takes those
/// whose mmr is nearest.
/// </summary>
sealed class Sides
{
    const int MostCandidates = 24;

    readonly List<WaitingTicket> blue = [], red = [];
    readonly WaitingTicket[] others;

    /// <summary>The states of the search that were tried. One that comes up again has failed before.</summary>
    readonly HashSet<(int At, int BlueFree, int RedFree)> tried = [];

    Sides(WaitingTicket first, IEnumerable<WaitingTicket> waiting)
    {
        blue.Add(first);
        others = [.. waiting
            .Where(other => other != first && Math.Abs(other.MMR - first.MMR) <= first.Range)
            .OrderBy(other => Math.Abs(other.MMR - first.MMR))
            .Take(MostCandidates)];
    }

    public IReadOnlyList<WaitingTicket> Blue => blue;
    public IReadOnlyList<WaitingTicket> Red => red;

    /// <summary>Two full sides with the first party in them, or null.</summary>
    public static Sides? Find(WaitingTicket first, IEnumerable<WaitingTicket> waiting, int playersOfASide)
    {
        var sides = new Sides(first, waiting);
        if (!sides.Fill(at: 0, blueFree: playersOfASide - first.Members.Length, redFree: playersOfASide)) return null;
        sides.Balance(playersOfASide);
        return sides;
    }

    bool Fill(int at, int blueFree, int redFree)
    {
        if (blueFree == 0 && redFree == 0) return true;
        if (at == others.Length || !tried.Add((at, blueFree, redFree))) return false;
        var party = others[at];
        return Place(red, redFree, free => Fill(at + 1, blueFree, free))
            || Place(blue, blueFree, free => Fill(at + 1, free, redFree))
            || Fill(at + 1, blueFree, redFree);

        bool Place(List<WaitingTicket> side, int free, Func<int, bool> fillRest)
        {
            if (party.Members.Length > free) return false;
            side.Add(party);
            if (fillRest(free - party.Members.Length)) return true;
            side.RemoveAt(side.Count - 1);
            return false;
        }
    }

    /// <summary>Of all ways to split the chosen parties, the one that makes the sides equally strong.</summary>
    void Balance(int playersOfASide)
    {
        WaitingTicket[] all = [.. blue, .. red];
        var total = all.Sum(Strength);
        var best = (Difference: double.MaxValue, Blue: 0);
        for (var split = 0; split < 1 << all.Length; split++)
        {
            var side = all.Where((_, i) => (split & 1 << i) != 0).ToArray();
            if (side.Sum(party => party.Members.Length) != playersOfASide) continue;
            var difference = Math.Abs(total - 2 * side.Sum(Strength));
            if (difference < best.Difference) best = (difference, split);
        }
        blue.Clear();
        red.Clear();
        for (var i = 0; i < all.Length; i++) ((best.Blue & 1 << i) != 0 ? blue : red).Add(all[i]);
    }

    static double Strength(WaitingTicket party) => party.MMR * party.Members.Length;
}
