namespace Tidehold.Game.Net;

/// <summary>
/// Bringing a player back into the match. What was sent on change reaches him as kept calls; here he gets what clients count
/// by themselves, as the clock and the gold.
/// </summary>
public sealed partial class PlayerControllerTidehold
{
    /// <summary>Ticks after which the heroes' bar counts by itself.</summary>
    const int OpeningTicks = 100;

    [Target]
    void SendToStartRequestReconnect()
    {
        if (hero is { } unit) GameplayManager.clientOnlyOnChangeFraction.Invoke(unit.fraction);
        CmdRequestReconnectInitialization();
    }

    [Target]
    void SendStartInReconnect() { }

    [Command]
    void RequestReconnectInitialization()
    {
        if (hero is not { } unit || Match is not { } match) return;
        RpcReceiveGameTick(match.gameTick);
        TargetSendStartCountHeroInMiniMap(null, match.gameTick >= OpeningTicks);
        foreach (var other in match.allPlayers) other.SyncPlayerInfo();
        if (match.gameInfo is not { } score) return;
        if (unit.fraction == Fraction.Blue) TargetSendOverallKill(null, score.blueKill, score.redKill);
        else TargetSendOverallKill(null, score.redKill, score.blueKill);
    }
}
