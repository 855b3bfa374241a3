using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Front;

/// <summary>The intro. When it ends or is skipped, the start-up begins.</summary>
public sealed class IntroManager(LoadingGame loadingCanvas) : Component, IUpdated
{
    const float Seconds = 8;
    const int FingersToSkip = 5;

    /// <summary>The window's first frames are long; they must not eat the intro.</summary>
    const float LongestFrame = 0.25f;

    float time;

    public void Update()
    {
        time += Math.Min(Peer.Clock.Delta, LongestFrame);
        TitleBackdrop.instance?.ShowAt(time);
        if (time >= Seconds || Fingers() >= FingersToSkip) End();
    }

    protected override void OnCreated()
    {
        Screens.Current!.Show("front/intro", this);
        TitleBackdrop.instance?.ShowAt(0);
    }

    static int Fingers()
    {
        var (pointers, down) = (Input.Current.Pointers, 0);
        for (var i = 0; i < pointers.Count; i++)
            if (pointers[i] is { IsDown: true, IsKey: false }) down++;
        return down;
    }

    void End()
    {
        if (IsRemoved) return;
        Object.Remove();
        TitleBackdrop.instance?.ShowAt(Seconds);
        SoundManager.instance?.PlayTrackSound(TrackType.BGM);
        loadingCanvas.Begin();
    }
}
