using Tidehold.Model;

namespace Tidehold.Game.Net;

/// <summary>Server: the matchmaker's matches that this server holds. The end of each is reported once.</summary>
public sealed partial class TideholdNetworkManager
{
    const int RememberedEnds = 256;

    /// <summary>Matches whose players came here and whose end was not reported yet.</summary>
    public List<string> inComingMatchID { get; } = [];

    /// <summary>The matches that ended last. Their tickets are refused, even while the backend hasn't got the report.</summary>
    public List<string> canceledMatchID { get; } = [];

    /// <summary>A match that has ended is not expected again.</summary>
    void Expect(string matchID)
    {
        if (!inComingMatchID.Contains(matchID) && !canceledMatchID.Contains(matchID)) inComingMatchID.Add(matchID);
    }

    public void ReportResult(MatchEndReport report)
    {
        if (inComingMatchID.Contains(report.matchID!)) Close(report.matchID!);
        Run(backend.ReportMatchEnd(report));
    }

    /// <summary>Does nothing for a match that has ended already, or that the matchmaker didn't make.</summary>
    public void EndAbnormally(string matchID, MatchFailure failure)
    {
        if (inComingMatchID.Contains(matchID)) Report(matchID, failure);
    }

    /// <summary>A player came back to a match that this server doesn't know, as after a restart.</summary>
    internal void ReportLost(string matchID)
    {
        if (!canceledMatchID.Contains(matchID)) Report(matchID, MatchFailure.Lost);
    }

    void Report(string matchID, MatchFailure failure)
    {
        Close(matchID);
        Peer.Log.Info($"[GameServer] : Match End Abnormally at {matchID}");
        Run(backend.ReportMatchEndAbnormally(matchID, failure));
    }

    void Close(string matchID)
    {
        inComingMatchID.Remove(matchID);
        canceledMatchID.Add(matchID);
        if (canceledMatchID.Count > RememberedEnds) canceledMatchID.RemoveAt(0);
    }
}
