namespace Tidehold.Client.Effects;

/// <summary>One picture of a layer on its way: everything that was decided when it began.</summary>
public struct Piece
{
    /// <summary>Where it began and how fast, within its stance.</summary>
    public Vector3 Start, Speed;

    /// <summary>Its own stance, if it doesn't ride with the host.</summary>
    public Stance Left;

    public float Born, Life;

    /// <summary>When <see cref="Start"/> and <see cref="Speed"/> held; later than its birth if it was pulled off its way.</summary>
    public float Since;

    /// <summary>Share of the layer's size.</summary>
    public float Size;

    /// <summary>Degrees: its first angle, and the direction from the middle in which it began.</summary>
    public float Turn, Heading;
}
