namespace Tidehold.Engine.Effects;

/// <summary>Where on its host the game puts an effect.</summary>
public enum EffectPlace
{
    Root, Hit, Hand, Weapon, Muzzle, Tail, Shoulder,

    /// <summary>Above the head; one unit above the root.</summary>
    Over, Stun,

    /// <summary>The ground under the host; the effect belongs to the spot.</summary>
    Foot, Point,

    /// <summary>Ahead of the host.</summary>
    Front,

    /// <summary>On something that flies, or stretched from a hand to its target.</summary>
    Shot, Beam,

    Tower, Nexus, Orb, Object,
}
