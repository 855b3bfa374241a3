namespace Tidehold.Engine.Views;

/// <summary>What a peer asks of its window, and what the window tells it of the machine.</summary>
public sealed class DisplayState
{
    /// <summary>The resolution factor at which the world is drawn pixel for pixel.</summary>
    public const float NativeFactor = 0.75f;

    /// <summary>How finely the world is drawn. The interface always has the window's own pixels.</summary>
    public float ResolutionFactor { get; set; } = NativeFactor;

    /// <summary>The best drawing that the window may choose, from 0 (plainest) up.</summary>
    public int QualityCeiling { get; set; } = int.MaxValue;

    public int TargetFrameRate { get; set; } = 60;

    /// <summary>Whether ground out of sight is darkened. Units out of sight are hidden either way.</summary>
    public bool ShowsFog { get; set; } = true;

    /// <summary>The battery's charge from 0 to 1; null on a machine without one.</summary>
    public Func<float?> ReadBattery { get; set; } = static () => null;

    /// <summary>Whether the window has all that it needs to draw the world.</summary>
    public Func<bool> IsMapPainted { get; set; } = static () => true;
}
