namespace Tidehold.Engine.Sound;

/// <summary>Holds the peer's sound player and the volumes.</summary>
public sealed class SoundStage
{
    public ISoundPlayer? Player { get; set; }

    /// <summary>The settings' volumes, 0 to 1.</summary>
    public float MusicVolume { get; set; } = 1;

    public float EffectsVolume { get; set; } = 1;

    /// <summary>Until then, on the peer's clock, the own hero fights and the music is ducked.</summary>
    public double FightsUntil { get; set; }
}
