namespace Tidehold.Model;

/// <summary>A hero's role in a team.</summary>
public enum TDHHeroClass
{
    Tank = 101,
    Warrior = 201,
    Assassin = 301,
    Mage = 401,
    Marksman = 501,
    Support = 601,
}
