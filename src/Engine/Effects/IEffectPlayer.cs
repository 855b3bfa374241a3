namespace Tidehold.Engine.Effects;

/// <summary>Plays effects in a window.</summary>
public interface IEffectPlayer
{
    /// <summary>Plays the effect of a view from now on, as long as its object lives.</summary>
    void Play(EffectView view);
}
