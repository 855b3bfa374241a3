namespace Tidehold.Game.Ui;

/// <summary>The sounds of the interface, which share one track. A peer without a sound manager stays silent.</summary>
public static class UiSound
{
    public static void Play(string name) => SoundManager.instance?.PlaySound(TrackType.Custom1, name);
}
