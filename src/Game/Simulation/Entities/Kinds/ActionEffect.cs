namespace Tidehold.Game.Simulation;

/// <summary>An effect that each client starts by itself at a moment of a hero's action.</summary>
/// <param name="At">The fraction of the action's length.</param>
public sealed record ActionEffect(string Action, float At, string Effect)
{
    public ActionAnchor Anchor { get; init; }

    /// <summary>From the anchor: right, up, ahead.</summary>
    public Vector3 Offset { get; init; }

    /// <summary>Without them it stays until it is ended.</summary>
    public float? Seconds { get; init; }

    /// <summary>It goes along with its anchor instead of staying where it started.</summary>
    public bool Attached { get; init; }

    /// <summary>It ends when the action does, also when that is cut short.</summary>
    public bool EndsWithAction { get; init; }

    /// <summary>The moment ends the effect instead of starting it.</summary>
    public bool Ends { get; init; }
}

/// <summary>Where on a hero an <see cref="ActionEffect"/> starts.</summary>
public enum ActionAnchor
{
    Root,
    Weapon,
    Hand,
    Hit,
    Tail,
}
