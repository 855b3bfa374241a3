namespace Tidehold.Model;

/// <summary>One of a player's most played heroes, with its share of all matches from 0 to 1.</summary>
public sealed class Top3HeroPickingInfo
{
    public UserHeroPickingSummary? summary;
    public float ratio;
}
