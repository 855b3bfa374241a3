using Tidehold.Game.Catalogue;
using Tidehold.Model;

namespace Tidehold.Game.Backend;

/// <summary>The three heroes that a player plays most, and how often he plays each class.</summary>
public sealed class TopThreeHeroPick
{
    public readonly List<HeroPickRate> heroes = [];

    /// <summary>Counts of picks, not shares.</summary>
    public readonly OrderedDictionary<TDHHeroClass, float> classPickrates = new()
    {
        [TDHHeroClass.Warrior] = 0,
        [TDHHeroClass.Mage] = 0,
        [TDHHeroClass.Marksman] = 0,
        [TDHHeroClass.Support] = 0,
        [TDHHeroClass.Assassin] = 0,
        [TDHHeroClass.Tank] = 0,
    };

    public int totalClassPick;
}

/// <summary>A hero, or none, and its share of a player's matches from 0 to 1.</summary>
public sealed record HeroPickRate(AllTargetUI? hero, float percent);
