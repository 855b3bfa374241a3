namespace Tidehold.Model;

/// <summary>Names a hero that a player has played.</summary>
public sealed class UserHeroPickingSummary
{
    public string? heroID;
}
