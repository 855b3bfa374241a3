using Tidehold.Engine.Net;
using Tidehold.Game.Simulation;

namespace Tidehold.Game.Net;

/// <summary>What the interface shows of the match and the hero.</summary>
public sealed partial class PlayerControllerTidehold
{
    [Command]
    void RequestBattleStatsInfo() { }

    [Rpc]
    void SetPlayerName(string? playerName) { }

    [Rpc]
    void SendRespawnCountdown(int respawnCountdown) { }

    [Rpc]
    void SendHeroStats(BasicStats normalStats, BasicStats addStats, BasicStats multiStats) { }

    [Rpc]
    void SendIsKnownJungle(string name, Fraction fraction, int respawnTick) { }

    [Rpc]
    void SendHeroKDA(int kill, int dead, int assist) { }

    [Rpc]
    void SendHeroBossKill(int kill) { }

    [Rpc]
    void SendHeroDragonKill(int kill) { }

    [Target]
    void SetMiniMap(Fraction fraction) { }

    [Target]
    void SendStartCountHeroInMiniMap(bool isLastTime) { }

    [Target]
    void SendOverallKill(int teamKill, int opponentKill) { }

    [Target]
    void SendTextAlert(string text) { }

    [Target]
    void SendHideInputBeforeGameStart(bool isActive) { }
}
