namespace Tidehold.Game.Net;

/// <summary>What a side's heroes did together, and who stands out among them.</summary>
public sealed class SideResult
{
    public SideResult(Fraction side, IReadOnlyList<HeroBase> heroes, int teamFights, int aces)
    {
        (Side, Heroes, TeamFights, Aces) = (side, heroes, teamFights, aces);
        DamageTaken = heroes.Sum(static hero => hero.damageLogHandler.totalDamageReceivedFromHero);
        DamageDealt = heroes.Sum(static hero => hero.damageLogHandler.totalDamageDoneToHero);
        MVP = heroes.MaxBy(Score);
        Tank = heroes.MaxBy(static hero => hero.damageLogHandler.totalDamageReceivedFromHero);
    }

    public Fraction Side { get; }
    public IReadOnlyList<HeroBase> Heroes { get; }
    public int TeamFights { get; }
    public int Aces { get; }
    public float DamageTaken { get; }
    public float DamageDealt { get; }

    /// <summary>The most valuable player's hero; nobody on a side without players.</summary>
    public HeroBase? MVP { get; }

    /// <summary>Who took the most.</summary>
    public HeroBase? Tank { get; }

    /// <summary>The tank's part of what the side took, in percent.</summary>
    public float TankShare => Percent(Tank?.damageLogHandler.totalDamageReceivedFromHero ?? 0, DamageTaken);

    public static float Percent(float part, float whole) => whole > 0 ? part / whole * 100 : 0;

    /// <summary>Kills count in full, assists the less the more often the hero died.</summary>
    static int Score(HeroBase hero) => hero.kill + hero.assist / ((hero.dead + 2) / 2);
}
