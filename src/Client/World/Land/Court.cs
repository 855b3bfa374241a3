namespace Tidehold.Client.World.Land;

/// <summary>A round place with a floor of its own.</summary>
public sealed record Court(CourtKind Kind, Vector2 Middle, float Radius);

public enum CourtKind
{
    Keep,
    Spring,
    Pit,
}
