using Tidehold.Engine.Views;

namespace Tidehold.Engine.Effects;

/// <summary>
/// Shows an effect where its object stands. The game names it and says whose it is; a window plays it,
/// a server ignores it.
/// </summary>
public sealed class EffectView(EffectRecipe recipe) : Component
{
    public EffectRecipe Recipe { get; } = recipe;

    /// <summary>Its side as the local player sees it.</summary>
    public ViewSide Side { get; set; }

    /// <summary>A colour in place of the recipe's.</summary>
    public EffectPaint? Tint { get; set; }

    public float Opacity { get; set; } = 1;

    /// <summary>Seconds that it had played before it is first drawn.</summary>
    public float HeadStart { get; set; }

    /// <summary>The unit it belongs to. Where one unit wears many, the older ones step back.</summary>
    public SceneObject? Host { get; set; }

    /// <summary>It comes from the player's own hero: its sound is louder.</summary>
    public bool IsMine { get; set; }

    /// <summary>What a beam reaches.</summary>
    public SceneObject? Target { get; set; }

    /// <summary>What its particles bend towards.</summary>
    public EffectPull? Pull { get; set; }

    /// <summary>The speed ahead of its fastest particles, in place of the recipe's.</summary>
    public float? StartSpeed { get; set; }

    /// <summary>The player sees where it is. While he doesn't, it goes on unseen and unheard.</summary>
    public bool IsSeen { get; set; } = true;

    public bool IsHidden => !IsSeen || !Object.IsActive;

    protected override void OnCreated() => Peer.State<EffectStage>().Player?.Play(this);
}
