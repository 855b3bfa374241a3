namespace Tidehold.Client.Effects;

/// <summary>One particle of a layer: the values chosen when it was emitted.</summary>
public struct Piece
{
    /// <summary>Its initial position and velocity, in its local frame.</summary>
    public Vector3 Start, Speed;

    /// <summary>Its own frame, if it doesn't move with the host.</summary>
    public Stance Left;

    public float Born, Life;

    /// <summary>The time that <see cref="Start"/> and <see cref="Speed"/> refer to; later than its birth if a pull deflected it.</summary>
    public float Since;

    /// <summary>Share of the layer's size.</summary>
    public float Size;

    /// <summary>Degrees: its first angle, and the direction from the middle in which it began.</summary>
    public float Turn, Heading;
}
