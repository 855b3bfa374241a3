using Tidehold.Engine.Views;
using Tidehold.Game.Backend;
using Tidehold.Game.Ui.Match;

namespace Tidehold.Game.Net;

/// <summary>The end of the match.</summary>
public sealed partial class PlayerControllerTidehold
{
    [Rpc]
    void SendMVPPlayerResult(bool isMostDamageTaken, string heroName, string? playerName, float damageTaken, Fraction fraction, string? userID)
    {
        if (IsForOwnSide(fraction)) MatchResultManager.instance?.OnSetMVPPlayerResult(new(isMostDamageTaken, heroName, playerName, damageTaken, userID));
    }

    [Rpc]
    void SendPlayerResult(bool isMostDamageTaken, string heroName, string? playerName, float damageTaken, Fraction fraction, string? userID)
    {
        if (IsForOwnSide(fraction)) MatchResultManager.instance?.OnSetPlayerResult(new(isMostDamageTaken, heroName, playerName, damageTaken, userID));
    }

    [Rpc]
    void SendPlayerGraphs(float damageDealt, float damageDealtPercent, float damageTaken, float damageTakenPercent, float teamfight, float teamfightPercent)
    {
        if (hero is { } unit)
            BattleStatsAndHeroStatsManager.instance?.SetGraphs(unit, new(damageDealt, damageDealtPercent), new(damageTaken, damageTakenPercent), new(teamfight, teamfightPercent));
    }

    [Target]
    void SendOnEndGameWinner(Fraction f)
    {
        TideholdNetworkManager.instance.isMatchOver = true;
        var isWin = f == TideholdNetworkManager.instance.currentFraction;
        MatchResultManager.instance?.OnDecided(isWin, ownerUserID);
        if (isWin) LoadVictoryDefeatAnimation.instance?.OnVictoryLoad();
        else LoadVictoryDefeatAnimation.instance?.OnDefeatLoad();
    }

    [Target]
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

    [Target]
    void SendMMRRank(int mmr) => MatchResultManager.instance?.OnCalculateRankByMMR(mmr);

    static bool IsForOwnSide(Fraction side) =>
        TideholdNetworkManager.instance is { isSpectating: false } manager && manager.currentFraction == side;
}
