/*
 * Brings the end of the match to the clients: who won, the players' results, the graphs, the rank
 * and the moment at which the result screen opens. The server's calls are passed on to
 * MatchResultManager and the other views, and nothing is worked out here but which side a result
 * belongs to and whether this client has won. Most of the calls are kept for returning players;
 * stopping the client and opening the result are not.
 */
using Tidehold.Engine.Views;
using Tidehold.Game.Backend;
using Tidehold.Game.Ui.Match;

namespace Tidehold.Game.Net;

/// <summary>The end of the match. Who is still loading his way back gets it once he sees the match.</summary>
public sealed partial class PlayerControllerTidehold
{
    /// <summary>
    /// Goes to all clients, and each takes only the results of its own side: a Blue player drops a
    /// call whose fraction is Red.
    /// </summary>
    [Rpc(IsKept = true)]
    void SendMVPPlayerResult(bool isMostDamageTaken, string heroName, string? playerName, float damageTaken, Fraction fraction, string? userID)
    {
        if (IsForOwnSide(fraction)) MatchResultManager.instance?.OnSetMVPPlayerResult(new(isMostDamageTaken, heroName, playerName, damageTaken, userID));
    }

    [Rpc(IsKept = true)]
    void SendPlayerResult(bool isMostDamageTaken, string heroName, string? playerName, float damageTaken, Fraction fraction, string? userID)
    {
        if (IsForOwnSide(fraction)) MatchResultManager.instance?.OnSetPlayerResult(new(isMostDamageTaken, heroName, playerName, damageTaken, userID));
    }

    /// <summary>
    /// Not filtered by side, unlike the results above, so the graphs are set for heroes of both.
    /// </summary>
    [Rpc(IsKept = true)]
    void SendPlayerGraphs(float damageDealt, float damageDealtPercent, float damageTaken, float damageTakenPercent, float teamfight, float teamfightPercent)
    {
        if (hero is { } unit)
            BattleStatsAndHeroStatsManager.instance?.SetGraphs(unit, new(damageDealt, damageDealtPercent), new(damageTaken, damageTakenPercent), new(teamfight, teamfightPercent));
    }

    /// <summary>
    /// The winner is sent as a side, and the client compares it with its own to choose between
    /// victory and defeat.
    /// </summary>
    [Target(IsKept = true)]
    void SendOnEndGameWinner(Fraction f)
    {
        TideholdNetworkManager.instance.isMatchOver = true;
        var isWin = f == TideholdNetworkManager.instance.currentFraction;
        MatchResultManager.instance?.OnDecided(isWin, ownerUserID);
        if (isWin) LoadVictoryDefeatAnimation.instance?.OnVictoryLoad();
        else LoadVictoryDefeatAnimation.instance?.OnDefeatLoad();
    }

    [Target(IsKept = true)]
    void SendOnEndGameLogoPopUp(Fraction f, string endDate, string endTime, int gameTick)
    {
        if (MatchResultManager.instance is { } result) (result.endDate, result.endTime, result.gameTick) = (endDate, endTime, gameTick);
    }

    /// <summary>The match is over: nobody has anything to hide any more.</summary>
    [Target]
    void SendOnStopClient()
    {
        VisionThread.instance?.RemoveGame();
        Peer.Find<SightView>()?.SeesAll = true;
        if (IMatchSession.Current is { } session) TideholdNetworkManager.instance.Run(session.ShowOnline());
    }

    [Target]
    void SendOpenMatchResult() => MatchResultManager.instance?.OnOpenMatchResult();

    [Target(IsKept = true)]
    void SendMMRRank(int mmr) => MatchResultManager.instance?.OnCalculateRankByMMR(mmr);

    /// <summary>
    /// False for spectators, whatever their fraction, and while there is no network manager.
    /// </summary>
    static bool IsForOwnSide(Fraction side) =>
        TideholdNetworkManager.instance is { isSpectating: false } manager && manager.currentFraction == side;
}
