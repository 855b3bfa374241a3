namespace Tidehold.Engine.Sound;

/// <summary>A peer's way to whatever plays its sounds, and how loud the person wants them.</summary>
public sealed class SoundStage
{
    public ISoundPlayer? Player { get; set; }

    /// <summary>The settings' volumes, 0 to 1.</summary>
    public float MusicVolume { get; set; } = 1;

    public float EffectsVolume { get; set; } = 1;

    /// <summary>Until then, on the peer's clock, the own hero fights and the music keeps back.</summary>
    public double FightsUntil { get; set; }
}
