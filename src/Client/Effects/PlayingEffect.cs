using Tidehold.Engine.Effects;
using Tidehold.Engine.Views;

namespace Tidehold.Client.Effects;

/// <summary>A playing effect: its clock, its frame, and its layers' pieces. It knows nothing of drawing.</summary>
public sealed class PlayingEffect
{
    const float EaseIn = 0.2f, EaseOut = 0.25f;

    /// <summary>How long pieces that no longer hang on the host may outlive the effect.</summary>
    const float Afterglow = 0.7f;

    readonly float topSpeed;
    bool hasStood;
    float end;

    public Dice Dice;

    public PlayingEffect(EffectRecipe recipe)
    {
        Recipe = recipe;
        Layers = [.. recipe.Layers.Select(layer => new PlayingLayer(layer))];
        topSpeed = recipe.Layers.Max(layer => layer.Ahead);
    }

    public EffectRecipe Recipe { get; }
    public PlayingLayer[] Layers { get; }

    /// <summary>Seconds since it began.</summary>
    public float Time { get; private set; }

    public Stance Stance { get; private set; }

    /// <summary>Its side, relative to the viewer.</summary>
    public ViewSide Side { get; set; }

    /// <summary>A colour in place of the recipe's.</summary>
    public EffectPaint? Tint { get; set; }

    public float Opacity { get; set; } = 1;

    /// <summary>Where a beam ends.</summary>
    public Vector3 Target { get; set; }

    /// <summary>How strongly it shows beside other effects of its host.</summary>
    public float Strength { get; set; }

    /// <summary>The speed ahead of its fastest pieces, if the game sets one.</summary>
    public float? SpeedAhead { get; set; }

    /// <summary>What the speeds ahead of the recipe are multiplied with.</summary>
    public float SpeedShare => SpeedAhead is { } speed && topSpeed > 0 ? speed / topSpeed : 1;

    /// <summary>False once the game has ended it and it only fades out.</summary>
    public bool IsGoing => end == float.PositiveInfinity;

    public bool IsOver => Time > (IsGoing && !Recipe.Stays ? Recipe.Length : end + Afterglow);

    /// <summary>Opacity of what hangs on the host.</summary>
    public float Presence => Opacity * Strength * (Recipe is { Stays: true, Place: not EffectPlace.Shot } ? Math.Min(1, Time / EaseIn) : 1) * Fade(EaseOut);

    /// <summary>Opacity of what was left behind.</summary>
    public float Remainder => Opacity * Strength * Fade(Afterglow);

    public void Begin(uint seed)
    {
        Dice = new Dice(seed);
        Time = 0;
        Strength = 1;
        end = float.PositiveInfinity;
        hasStood = false;
        foreach (var layer in Layers) layer.Begin();
    }

    public void Step(float seconds, in Stance stance)
    {
        Time += seconds;
        if (!hasStood) Stance = stance;
        hasStood = true;
        var before = Stance;
        Stance = stance;
        foreach (var layer in Layers) layer.Step(this, seconds, before.In(layer.Layer), stance.In(layer.Layer));
    }

    /// <summary>Advances the clock without emitting.</summary>
    public void Skip(float seconds)
    {
        Time += seconds;
        hasStood = false;
        foreach (var layer in Layers) layer.Skip(Time);
    }

    public void Pull(in EffectPull pull)
    {
        foreach (var layer in Layers) layer.Pull(pull, Time, Stance.In(layer.Layer));
    }

    /// <summary>Stops emitting; what is left fades out.</summary>
    public void End() => end = Math.Min(end, Time);

    float Fade(float seconds) => IsGoing ? 1 : Math.Clamp(1 - (Time - end) / seconds, 0, 1);
}
