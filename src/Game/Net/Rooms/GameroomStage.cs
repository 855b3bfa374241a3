namespace Tidehold.Game.Net;

/// <summary>How far a room has come. Players' signals count only in the stage that they belong to.</summary>
public enum GameroomStage
{
    Accepting,
    HeroSelection,
    Loading,
    Playing,
    /// <summary>The match is over, or never came about.</summary>
    Ended,
}
