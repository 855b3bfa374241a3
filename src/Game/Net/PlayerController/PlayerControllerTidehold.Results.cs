using Tidehold.Engine.Net;
using Tidehold.Game.Simulation;

namespace Tidehold.Game.Net;

/// <summary>The end of the match.</summary>
public sealed partial class PlayerControllerTidehold
{
    [Rpc]
    void SendMVPPlayerResult(bool isMostDamageTaken, string heroName, string? playerName, float damageTaken, Fraction fraction, string? userID) { }

    [Rpc]
    void SendPlayerResult(bool isMostDamageTaken, string heroName, string? playerName, float damageTaken, Fraction fraction, string? userID) { }

    [Rpc]
    void SendPlayerGraphs(float damageDealt, float damageDealtPercent, float damageTaken, float damageTakenPercent, float teamfight, float teamfightPercent) { }

    [Target]
    void SendOnEndGameWinner(Fraction f) { }

    [Target]
    void SendOnEndGameLogoPopUp(Fraction f, string endDate, string endTime, int gameTick) { }

    [Target]
    void SendOnStopClient() { }

    [Target]
    void SendOpenMatchResult() { }

    [Target]
    void SendMMRRank(int mmr) { }
}
