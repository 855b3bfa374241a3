using System.Globalization;

namespace Tidehold.Game.Net;

/// <summary>The fall of a Nexus, and how everybody leaves.</summary>
public sealed partial class GameplayManager
{
    public const float SecondsToLogo = 5.5f, SecondsToResult = 5;

    /// <summary>A side gives up: its Nexus falls, unless the other one already has.</summary>
    public void OnDestroyNexus(Fraction f)
    {
        var (own, other) = f == Fraction.Blue ? (blueNexus, redNexus) : (redNexus, blueNexus);
        if (own.IsLive() && other.Live()?.Health > 0) own!.Health = 0;
    }

    /// <summary>Opens a side's Nexus to attack, once one of its lanes has fallen.</summary>
    public void SetNexusImmortalityOff(Fraction fraction) =>
        (fraction == Fraction.Red ? redNexus : blueNexus).Live()?.RemoveBuff(ConstantParameter.BuffID_Immortal);

    /// <summary>The match is decided; a second Nexus that falls in the same tick changes nothing any more.</summary>
    public void SetWinnerFraction(Fraction f)
    {
        if (gameState == GameState.End) return;
        winnerFraction = f;
        gameState = GameState.End;
        var (won, lost) = f == Fraction.Red ? (redNexus, blueNexus) : (blueNexus, redNexus);
        if (f is Fraction.Blue or Fraction.Red)
        {
            won?.AddUniqueBuff(new ImmortalBuff(ConstantParameter.BuffID_InternalImmortal, -1));
            RpcSetAllCameraSeeNexus(lost?.Object);
        }
        foreach (var player in allPlayers) player.TargetSendOnEndGameWinner(null, f);
        Peer.Log.Info($"|GameServer| {gameroomID} is won by {f} after {gameTick / ConstantParameter.TicksASecond} s, {gameInfo!.blueKill} to {gameInfo.redKill}");
        Run(UnloadGameScene(f));
    }

    /// <summary>Shows everybody the end and the results, then takes the room apart.</summary>
    public IEnumerator<Wait> UnloadGameScene(Fraction f)
    {
        Room!.stage = GameroomStage.Ended;
        Peer.Guard(OnEndGame);
        foreach (var player in allPlayers) player.TargetSendOnStopClient(null);
        yield return Wait.Seconds(SecondsToLogo);

        var now = WallClock.Now;
        var (date, time) = (now.ToString("dd/MM/yyyy", CultureInfo.InvariantCulture), now.ToString("hh:mm tt", CultureInfo.InvariantCulture));
        foreach (var player in allPlayers) player.TargetSendOnEndGameLogoPopUp(null, f, date, time, gameTick);
        yield return Wait.Seconds(SecondsToResult);

        foreach (var player in allPlayers) player.TargetSendOpenMatchResult(null);
        Manager.RemoveRoom(Room!);
    }
}
