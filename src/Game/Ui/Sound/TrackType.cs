namespace Tidehold.Game.Ui;

/// <summary>The interface's tracks.</summary>
public enum TrackType
{
    /// <summary>Music.</summary>
    BGM = 0,

    /// <summary>The click of a press.</summary>
    Click = 1,

    /// <summary>Single sounds of the interface and of events.</summary>
    Custom1 = 2,
}
