namespace Tidehold.Engine.Effects;

/// <summary>A visual effect by the name that the game calls, ready to play.</summary>
public sealed class EffectRecipe
{
    public required string Name { get; init; }

    /// <summary>The file it stands in.</summary>
    public required string Group { get; init; }

    public required EffectPlace Place { get; init; }

    /// <summary>It shows on its host's body, even where it doesn't move with it, and so would give away one who is hidden.</summary>
    public bool IsOnHost => Place is not (EffectPlace.Foot or EffectPlace.Point or EffectPlace.Front or EffectPlace.Shot or EffectPlace.Beam
        or EffectPlace.Tower or EffectPlace.Nexus or EffectPlace.Orb or EffectPlace.Object);

    /// <summary>Over by itself after so many seconds; 0 for one that stays until the game ends it.</summary>
    public float Life { get; init; }

    public bool Stays => Life == 0;

    /// <summary>At most one instance per host.</summary>
    public bool One { get; init; }

    /// <summary>Goes where its host goes, but doesn't turn with it.</summary>
    public bool Follows { get; init; }

    /// <summary>Outlives its host.</summary>
    public bool AfterDeath { get; init; }

    /// <summary>Its own shift from where the game puts it.</summary>
    public Vector3 Offset { get; init; }

    /// <summary>The scale that the game gives its object; sizes are as then seen.</summary>
    public float DrawnAt { get; init; } = 1;

    /// <summary>How far ahead its beam reaches while the part that code stretches has its full height; 0 if it reaches a target.</summary>
    public float Span { get; init; }

    public required EffectLayer[] Layers { get; init; }

    /// <summary>When the last particle is gone, if nobody ends it before.</summary>
    public float Length { get; init; }

    public required EffectShow Show { get; init; }
}
