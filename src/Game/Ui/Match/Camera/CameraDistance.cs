namespace Tidehold.Game.Ui.Match;

/// <summary>How far off the player wants to look at the match.</summary>
public enum CameraDistance
{
    Near = 0,
    Normal = 1,
    Further = 2,
    RecordGameplay = 3,
}
