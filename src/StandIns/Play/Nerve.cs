namespace Tidehold.StandIns;

/// <summary>Whether a hero dares a fight. The more deaths he has than kills, the better he wants his chances to be.</summary>
static class Nerve
{
    /// <summary>So many more deaths than kills make him as careful as he gets.</summary>
    const float MostDeaths = 5;

    /// <summary>The least share of the strength around that his side must have, for a fresh hero and for a careful one.</summary>
    const float Daring = 0.25f, Careful = 0.55f;

    /// <summary>Heroes so near to the enemy take part in the fight.</summary>
    const float Around = 10;

    /// <summary>Beneath an own tower a side is so many times as strong.</summary>
    const float HelpOfTower = 2;

    /// <summary>From 0, fresh, to 1.</summary>
    public static float CautionOf(HeroBase hero) => Math.Clamp((hero.dead - hero.kill) / MostDeaths, 0, 1);

    public static bool Dares(HeroBase hero, HeroBase enemy, IReadOnlyCollection<LivingEntity> near)
    {
        float own = 0, other = 0;
        foreach (var fighter in near.OfType<HeroBase>())
        {
            if (fighter != hero && fighter.DistanceTo(enemy) > Around) continue;
            if (fighter.fraction == hero.fraction) own += StrengthOf(fighter);
            else other += StrengthOf(fighter);
        }
        if (near.Any(unit => unit is Tower tower && tower.fraction == hero.fraction && tower.DistanceTo(enemy) < tower.detectionDistance)) own *= HelpOfTower;
        return own >= (own + other) * float.Lerp(Daring, Careful, CautionOf(hero));
    }

    /// <summary>Who has more of it wins a duel of blows.</summary>
    static float StrengthOf(HeroBase hero) => hero.Health
        * hero.GetCalculatedStats(hero.attackDamageType == AttackDamageType.Magical ? StatsType.magicalDamage : StatsType.physicalDamage);
}
