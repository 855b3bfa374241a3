namespace Tidehold.StandIns;

/// <summary>Where a hero steps between two blows: round its target at the edge of its range, away from others and from towers.</summary>
sealed class Footwork
{
    /// <summary>The share of its range that it keeps, and the length of a step.</summary>
    const float RangeShare = 0.85f, Step = 2;

    /// <summary>Nearer than this to another hero it feels crowded.</summary>
    const float Elbowroom = 3.5f;

    const float CostOfTower = 100;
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
        var range = target is Tower ? from.Length() : hero.GetCalculatedStats(StatsType.attackRange) * RangeShare;
        var side = Vector3.Cross(Vector3.UnitY, Turn.Unit(from)) * Step;
        var left = target.Object.Position + Turn.Unit(from - side) * range;
        var right = target.Object.Position + Turn.Unit(from + side) * range;
        var chance = hero.Peer.Random.NextSingle() - 0.5f;
        Legs.Go(hero, Cost(left, hero, around) + chance * Step < Cost(right, hero, around) ? left : right);
        return true;
    }

    /// <summary>Lower is better: the own side of the fight, room, and no tower.</summary>
    static float Cost(Vector3 place, HeroBase hero, Surroundings around)
    {
        var crowding = around.Near.Sum(other => other is HeroBase && other != hero ? MathF.Max(0, Elbowroom - other.DistanceTo(place)) : 0);
        return Vector3.Distance(place, around.Home) / 2 + (around.IsUnderFire(place) ? CostOfTower : 0) + crowding;
    }
}
