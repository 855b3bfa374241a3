namespace Tidehold.Game.Simulation;

/// <summary>Whom a skill picks that finds its own targets.</summary>
static class AutoTarget
{
    /// <summary>Heroes first, by the player's priority. Never a tower, nor a monster that is at peace.</summary>
    public static LivingEntity? Choose(HeroBase hero, float radius, List<LivingEntity> buffer)
    {
        var units = LivingEntity.GetAllLivingEntitiesOfOpponentInRadius(hero.Scene, hero.Object.Position, hero.fraction, radius, isAoe: false, buffer);
        for (var i = units.Count - 1; i >= 0; i--)
            if (!Counts(hero, units[i])) units.RemoveAt(i);
        return hero.SetTargetFromSettingWithTag(Tags.Hero, units, (byte)hero.attackTargetMode);
    }

    static bool Counts(HeroBase hero, LivingEntity unit) => unit switch
    {
        { Object.Tag: Tags.Tower } => false,
        { fraction: not Fraction.Neutral } => true,
        // It takes no attacker for its target, so only the hero can tell that they fight.
        Bird => hero.attackTarget == unit,
        _ => unit.attackTarget?.fraction == hero.fraction,
    };
}
