namespace Tidehold.StandIns;

/// <summary>Keeps a hero out of the ground that the Dragon or the Boss is about to strike, or has set on fire.</summary>
static class MarkedGround
{
    /// <summary>Beyond a mark's radius: where it is still unsafe, where to walk to, and from where not to come nearer.</summary>
    const float Unsafe = 1, Safe = 1.8f, Wary = 3;

    /// <summary>True while the hero walks out of a mark, or waits at its edge for a target that it can't reach from there.</summary>
    public static bool Dodges(HeroBase hero, Surroundings around)
    {
        var here = hero.Object.Position;
        if (around.Marks.MinBy(Clearance) is not { } mark || Clearance(mark) > Wary) return false;
        if (Clearance(mark) < Unsafe)
        {
            var away = (here - mark.Object.Position) with { Y = 0 };
            // From the very middle no way out is the shortest: it steps sideways.
            var direction = away.Length() > 0.5f ? Turn.Unit(away) : Vector3.Cross(Vector3.UnitY, hero.Object.Forward);
            Legs.Go(hero, mark.Object.Position + direction * (mark.preComputeRadius + Safe));
            return true;
        }
        if (hero.attackTarget == null || hero.IsInAttackRange()) return false;
        Legs.Stand(hero);
        return true;

        float Clearance(DamageEntity blow) => Vector3.Distance(here, blow.Object.Position) - blow.preComputeRadius;
    }
}
