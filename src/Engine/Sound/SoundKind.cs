namespace Tidehold.Engine.Sound;

/// <summary>The mixing rules for a kind of sound.</summary>
/// <param name="Others">The share of the volume left for what other players' units do.</param>
/// <param name="Most">The voice limit; the quietest voice is stolen.</param>
/// <param name="Dim">The volume that everything else is ducked to meanwhile.</param>
public sealed record SoundKind(float Others, int Most, float Dim);
