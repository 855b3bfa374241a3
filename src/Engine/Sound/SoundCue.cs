namespace Tidehold.Engine.Sound;

/// <summary>A sound that an effect brings along, at these seconds after it begins.</summary>
public readonly record struct SoundCue(SoundClip Clip, float[] At);
