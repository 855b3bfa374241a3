using Tidehold.Game.Ui.Match;

namespace Tidehold.Game.Ui.Front;

/// <summary>The sounds of the screens outside a match, which share one track.</summary>
public static class FrontSound
{
    public static void Play(string name) => SoundManager.instance?.PlaySound(TrackType.Custom1, name);
}
