namespace Tidehold.Engine.Timelines;

/// <summary>
/// One action of a unit. An action with a trigger plays once when it is fired; one without lasts for as long
/// as its condition holds. Of several whose condition holds, the first in the set is played.
/// </summary>
public sealed record ActionState
{
    public required string Name { get; init; }

    /// <summary>Seconds from start to end at normal speed.</summary>
    public required float Length { get; init; }

    /// <summary>The trigger that starts it; null for a lasting action.</summary>
    public string? Trigger { get; init; }

    /// <summary>The parameter that must be above zero (or set) for a lasting action; null for "otherwise".</summary>
    public string? While { get; init; }

    /// <summary>A looping action that interrupts triggered ones and blocks new ones, as death does.</summary>
    public bool Interrupts { get; init; }

    /// <summary>The parameter that, once set, cuts a triggered action short, as walking does to a gesture.</summary>
    public string? EndsWith { get; init; }

    /// <summary>The share that plays before <see cref="EndsWith"/> counts.</summary>
    public float EndsFrom { get; init; }

    /// <summary>The parameter that multiplies its speed.</summary>
    public string? SpeedBy { get; init; }

    /// <summary>What the model shows; its own name when left out.</summary>
    public string? Pose { get; init; }

    /// <summary>The parameter whose whole number, above zero, is added to the pose's name: attack, attack1, attack2.</summary>
    public string? PoseBy { get; init; }

    /// <summary>Named animation events, each at a fraction of the length.</summary>
    public Dictionary<string, float> Moments { get; init; } = [];

    /// <summary>Names of its behaviours.</summary>
    public string[] Behaviours { get; init; } = [];
}
