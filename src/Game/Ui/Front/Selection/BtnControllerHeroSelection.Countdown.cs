using System.Globalization;
using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Front;

/// <summary>The countdown, and the confirmation that it makes in the player's place when it runs out.</summary>
public sealed partial class BtnControllerHeroSelection
{
    const float TicksBeginAt = 10.5f;
    const int TickSounds = 10;

    readonly Text timeCounterText = null!;
    float timeCounter = TideholdNetworkManager.HeroSelectionSeconds;
    int shownSeconds = -1;
    Routine? timerSoundCount;

    public void Update()
    {
        timeCounter -= Peer.Clock.Delta;
        if (timeCounter <= TicksBeginAt) timerSoundCount ??= Run(TimeCounterSFX());
        if (timeCounter < 0) ConfirmAtTheEnd();
        var seconds = timeCounter < 0 ? -1 : (int)MathF.Round(timeCounter);
        if (seconds == shownSeconds) return;
        shownSeconds = seconds;
        timeCounterText.Value = seconds < 0 ? "" : seconds.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>The server has begun to build the match.</summary>
    public void StopSoundWhileLoading()
    {
        Leave();
        SoundManager.instance?.StopSoundImmediately(TrackType.BGM);
    }

    static IEnumerator<Wait> TimeCounterSFX()
    {
        for (var i = 0; i < TickSounds; i++)
        {
            UiSound.Play(ConstantParameter.SFX_HeroSelect_Time_Count);
            yield return Wait.Seconds(1);
        }
    }

    /// <summary>One request at a time. Who has chosen no hero asks for none, and the server sends him back.</summary>
    void ConfirmAtTheEnd()
    {
        if (selectedHeroData == null || isConfirm || requested != null) return;
        if (IsTaken(selectedHeroData))
        {
            if (SelectUnpickedHero() is not { } free) return;
            Pick(free);
            SoundManager.instance?.StopSoundImmediately(TrackType.Custom1);
            if (free.targetSelectedSound is { } voice) UiSound.Play(voice);
        }
        OnConfirm();
    }
}
