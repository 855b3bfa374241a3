using Tidehold.Engine.Views;
using Tidehold.Engine.Widgets;
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Ui.Match;

/// <summary>The match's clock and score, and what runs by the clock.</summary>
public sealed partial class BtnControllerInGame
{
    const float GreyOfDeath = 0.85f, GreyingPerTick = 0.2f;

    readonly Text matchTimer = null!, teamKill_1 = null!, opponentKill_1 = null!;
    readonly Text killSelf_1 = null!, deadSelf_1 = null!, assistSelf_1 = null!;
    readonly Widget respawnZone = null!;
    readonly Image respawnCountdownBar = null!, respawnFace = null!;
    readonly Text respawnCountdownText = null!;

    Engine.Timer? secondTimer;
    int shownSeconds = -1;
    int surrenderFromTick = canSurrenderInSec * TicksASecond;
    int respawnCountdown, respawnCountdownTick;

    /// <summary>Lies over the world while the hero is dead.</summary>
    public Widget deadOverlay { get; private set; } = null!;

    /// <summary>The match's time, as far as this client knows it.</summary>
    public int matchTimerTick;

    /// <summary>Ticks left until the side may ask to surrender.</summary>
    public int timeToCanSurrenderCountdown => Math.Max(0, surrenderFromTick - matchTimerTick);

    public string ClockText => matchTimer.Value;

    /// <summary>The server has begun to pay gold every second.</summary>
    public bool isRunningGoldUpPerSec;

    public void OnStartCountTiming(bool isReconnect)
    {
        secondTimer ??= Every(1, SecondTick);
        if (!Manager.isSpectating) AFKManager.instance?.StartCountAFK();
    }

    public void OnSetTimeToCanSurrenderCountdown(float sec) => surrenderFromTick = matchTimerTick + (int)(sec * TicksASecond);

    public void SetRespawnCountdown(int respawnCountdown) => this.respawnCountdown = respawnCountdownTick = respawnCountdown;

    public void SetKillDeathAssist(int kill, int dead, int assist) => (killSelf_1.Number, deadSelf_1.Number, assistSelf_1.Number) = (kill, dead, assist);

    public void SetOverallKill(int teamKill, int opponentKill) => (teamKill_1.Number, opponentKill_1.Number) = (teamKill, opponentKill);

    void OnUpdateMatchTimer()
    {
        matchTimerTick++;
        var seconds = matchTimerTick / TicksASecond;
        if (seconds == shownSeconds) return;
        shownSeconds = seconds;
        matchTimer.Value = TickTexts.Clock(matchTimerTick);
    }

    /// <summary>Counts the gold that the server pays between two of its messages.</summary>
    void SecondTick()
    {
        var board = BattleStatsAndHeroStatsManager.instance;
        if (board is { isEndGame: true } || !isRunningGoldUpPerSec && matchTimerTick < GameplayManager.GoldNotice) return;
        gold += GameplayManager.PassiveGold;
        board?.SecondTick(GameplayManager.PassiveGold);
    }

    void TickRespawn()
    {
        deadOverlay.IsShown = respawnZone.IsShown = respawnCountdownTick >= 1;
        HidePlayerControllerInput.instance?.isHeroDead = deadOverlay.IsShown;
        HidePlayerControllerInput.instance?.canLearn = Array.Exists(skills, static skill => skill.levelUpBtn.IsShown);
        // The world loses its colour, and gets it back with the hero.
        var grey = deadOverlay.IsShown && CameraController.instance is not { isEndGame: true } ? GreyOfDeath : 0;
        if (Peer.Find<CameraView>() is { } eye) eye.Grey = float.Lerp(eye.Grey, grey, GreyingPerTick);
        if (respawnCountdownTick < 1) return;
        respawnCountdownTick--;
        respawnCountdownText.Value = TickTexts.Whole(respawnCountdownTick);
        respawnCountdownBar.FillAmount = (float)respawnCountdownTick / respawnCountdown;
    }
}
