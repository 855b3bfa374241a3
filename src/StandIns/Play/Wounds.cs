namespace Tidehold.StandIns;

/// <summary>When a hero was hurt, and by whom as far as a player sees it: an enemy hero who strikes or casts his way.</summary>
sealed class Wounds
{
    /// <summary>Seconds for which a shot may still be on its way, and for which an attack is remembered.</summary>
    const double LongestFlight = 1, Memory = 2.5;

    /// <summary>The cosine of the angle within which somebody faces the hero.</summary>
    const float Facing = 0.85f;

    HeroBase? suspect, attacker;
    double suspectedAt, attackedAt;
    float health = 1;

    /// <summary>The time of the last wound from anybody.</summary>
    public double LastAt { get; private set; } = double.NegativeInfinity;

    /// <summary>Who attacks the hero; null when nobody does or he is out of sight.</summary>
    public HeroBase? Attacker { get; private set; }

    /// <param name="enemies">The enemy heroes in sight.</param>
    public void Watch(HeroBase hero, IReadOnlyCollection<HeroBase> enemies)
    {
        var now = hero.Peer.Clock.Now;
        if (enemies.Where(IsAiming).MinBy(hero.DistanceTo) is { } aiming) (suspect, suspectedAt) = (aiming, now);
        if (hero.GetHealthPercent() < health)
        {
            LastAt = now;
            if (now < suspectedAt + LongestFlight) (attacker, attackedAt) = (suspect, now);
        }
        health = hero.GetHealthPercent();
        Attacker = now < attackedAt + Memory ? enemies.FirstOrDefault(enemy => enemy == attacker) : null;

        bool IsAiming(HeroBase enemy) => enemy.anim?.State.Trigger != null
            && Vector3.Dot(Turn.Unit(hero.Object.Position - enemy.Object.Position), enemy.Object.Forward) > Facing;
    }
}
