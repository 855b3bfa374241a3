namespace Tidehold.StandIns;

/// <summary>Where a hero steps between two blows: round its target at the edge of its range, away from others and from towers.</summary>
sealed class Footwork
{
    /// <summary>The share of its range that it keeps, and the length of a step.</summary>
    const float Distance = 0.85f, Step = 2;

    /// <summary>Nearer than this to another hero it feels crowded.</summary>
    const float Elbowroom = 3.5f;

    const double SecondsOfStep = 0.3;

    double stepsUntil;
    bool hasStruck;

    public void NoteBlow() => hasStruck = true;

    /// <summary>Begins a step after each blow. True while the hero takes it.</summary>
    public bool Steps(HeroBase hero, LivingEntity target, Surroundings around)
    {
        var now = hero.Peer.Clock.Now;
        if (!hasStruck || hero.clientIsStop) return now < stepsUntil;

        (hasStruck, stepsUntil) = (false, now + SecondsOfStep);
        var from = hero.Object.Position - target.Object.Position;
        var range = target is Tower ? from.Length() : hero.GetCalculatedStats(StatsType.attackRange) * Distance;
        var side = Vector3.Cross(Vector3.UnitY, Turn.Unit(from)) * Step;
        var (left, right) = (target.Object.Position + Turn.Unit(from - side) * range, target.Object.Position + Turn.Unit(from + side) * range);
        var whim = hero.Peer.Random.NextSingle() - 0.5f;
        Legs.Go(hero, Cost(left, hero, around) + whim * Step < Cost(right, hero, around) ? left : right);
        return true;
    }

    /// <summary>Lower is better: the own side of the fight, room, and no tower.</summary>
    static float Cost(Vector3 place, HeroBase hero, Surroundings around) =>
        Vector3.Distance(place, around.Home) / 2 + (around.IsUnderFire(place) ? 100 : 0)
        + around.Near.Sum(other => other is HeroBase && other != hero ? MathF.Max(0, Elbowroom - Vector3.Distance(other.Object.Position, place)) : 0);
}
