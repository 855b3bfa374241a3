namespace Tidehold.Engine.Sound;

/// <summary>How sounds of a kind share the air.</summary>
/// <param name="Others">The share of the volume left for what other players' units do.</param>
/// <param name="Most">How many may sound at once; the quietest gives way.</param>
/// <param name="Dim">What everything else is turned down to while one of them sounds.</param>
public sealed record SoundKind(float Others, int Most, float Dim);
