using System.Globalization;
using Tidehold.Engine.Views;
using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Match;

/// <summary>The match's clock and score, and what runs by the clock.</summary>
public sealed partial class BtnControllerInGame
{
    const int TicksPerSecond = (int)ConstantParameter.TickRate;
    const float GreyOfDeath = 0.85f;
    const int PassiveGold = 3, FirstPassiveGoldTick = 600;

    // A second copy stands on the scoreboard.
    readonly Text matchTimer = null!;
    readonly Text? matchTimer_2 = null;
    readonly Text killSelf_1 = null!, deadSelf_1 = null!, assistSelf_1 = null!, teamKill_1 = null!, opponentKill_1 = null!;
    readonly Text? killSelf_2 = null, deadSelf_2 = null, assistSelf_2 = null, teamKill_2 = null, opponentKill_2 = null;
    readonly Widget respawnZone = null!;
    readonly Image respawnCountdownBar = null!, respawnFace = null!;
    readonly Text respawnCountdownText = null!;

    Engine.Timer? secondTimer;
    int shownSeconds = -1;
    int respawnCountdown, respawnCountdownTick;

    /// <summary>Lies over the world while the hero is dead.</summary>
    public Widget deadOverlay { get; private set; } = null!;

    /// <summary>The match's time, as far as this client knows it.</summary>
    public int matchTimerTick;

    /// <summary>Ticks left until the side may ask to surrender.</summary>
    public float timeToCanSurrenderCountdown { get; private set; }

    /// <summary>The server has begun to pay gold every second.</summary>
    public bool isRunningGoldUpPerSec;

    public void OnStartCountTiming(bool isReconnect)
    {
        secondTimer ??= Every(1, SecondTick);
        OnSetTimeToCanSurrenderCountdown(ConstantParameter.canSurrenderInSec);
    }

    public void OnSetTimeToCanSurrenderCountdown(int sec) => timeToCanSurrenderCountdown = sec * TicksPerSecond;

    public void SetRespawnCountdown(int respawnCountdown) => this.respawnCountdown = respawnCountdownTick = respawnCountdown;

    public void SetKillDeathAssist(int kill, int dead, int assist)
    {
        Write(kill, killSelf_1, killSelf_2);
        Write(dead, deadSelf_1, deadSelf_2);
        Write(assist, assistSelf_1, assistSelf_2);
    }

    public void SetOverallKill(int teamKill, int opponentKill)
    {
        Write(teamKill, teamKill_1, teamKill_2);
        Write(opponentKill, opponentKill_1, opponentKill_2);
    }

    void OnUpdateMatchTimer()
    {
        matchTimerTick++;
        if (timeToCanSurrenderCountdown > 0) timeToCanSurrenderCountdown--;
        var seconds = matchTimerTick / TicksPerSecond;
        if (seconds == shownSeconds) return;
        shownSeconds = seconds;
        matchTimer.Value = string.Create(CultureInfo.InvariantCulture, $"{seconds / 60:00}:{seconds % 60:00}");
        matchTimer_2?.Value = matchTimer.Value;
    }

    /// <summary>Counts the gold that the server pays between two of its messages.</summary>
    void SecondTick()
    {
        if (Manager.isClient && (isRunningGoldUpPerSec || matchTimerTick >= FirstPassiveGoldTick)) gold += PassiveGold;
    }

    void StepRespawn()
    {
        deadOverlay.IsShown = respawnZone.IsShown = respawnCountdownTick >= 1;
        HidePlayerControllerInput.instance?.isHeroDead = deadOverlay.IsShown;
        // The world loses its colour, and gets it back with the hero.
        if (Peer.Find<CameraView>() is { } eye) eye.Grey += ((deadOverlay.IsShown && CameraController.instance is not { isEndGame: true } ? GreyOfDeath : 0) - eye.Grey) / 5;
        if (respawnCountdownTick < 1) return;
        respawnCountdownTick--;
        respawnCountdownText.Value = TickTexts.Whole(respawnCountdownTick);
        respawnCountdownBar.FillAmount = (float)respawnCountdownTick / respawnCountdown;
    }

    static void Write(int count, Text text, Text? copy)
    {
        text.Value = count.ToString(CultureInfo.InvariantCulture);
        copy?.Value = text.Value;
    }
}
