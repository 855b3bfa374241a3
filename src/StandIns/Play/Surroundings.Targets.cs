using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.StandIns;

/// <summary>Whom the hero may strike without harm, and whom he had better avoid.</summary>
public sealed partial class Surroundings
{
    /// <summary>How far beyond the reach of an enemy whom he won't fight a fresh hero stays, and a careful one.</summary>
    const float Wary = 2, VeryWary = 9;

    /// <summary>Until then towers are left to the minions: heroes earn their levels first.</summary>
    const int SiegeFromTick = 2 * TicksAMinute;

    /// <summary>Below this share of his health a hero is followed under his tower.</summary>
    const float NearlyDead = 0.2f;

    /// <summary>An enemy tower reaches there, and aims at the hero or has nobody else to shoot.</summary>
    public bool IsUnderFire(Vector3 place) => near.Exists(unit => unit is Tower tower && IsEnemy(tower) && Reaches(tower, place) && !IsBusy(tower));

    /// <summary>An enemy tower that can be hurt, within a distance.</summary>
    public LivingEntity? OpenTowerWithin(float distance) =>
        all.Find(unit => unit is Tower { IsCanTargeted: true } && IsEnemy(unit) && IsWithin(unit, Here, distance));

    bool IsFairGame(LivingEntity unit) => IsEnemy(unit) && unit.IsCanTargeted && !IsUnderFire(PlaceToStrike(unit)) && !IsSheltered(unit)
        && (unit is not HeroBase enemy || Dares(enemy));

    /// <summary>An attacker is answered wherever no tower would turn on the hero for it; from others he withdraws.</summary>
    bool IsWorthFighting(HeroBase attacker) => IsFairGame(attacker)
        || (attacker.IsCanTargeted && Dares(attacker)
            && !near.Exists(unit => unit is Tower tower && IsEnemy(tower) && Reaches(tower, PlaceToStrike(attacker))));

    /// <summary>An enemy hero who could strike at any moment, and whom the hero doesn't dare to fight.</summary>
    bool IsTooStrong(LivingEntity unit) => unit is HeroBase enemy && IsEnemy(enemy)
        && IsWithin(enemy, Here, enemy.GetCalculatedStats(StatsType.attackRange) + float.Lerp(Wary, VeryWary, Nerve.CautionOf(hero)))
        && !Dares(enemy);

    /// <summary>With the Nexus everything is lost: whoever comes near it is fought.</summary>
    bool Dares(HeroBase enemy) => Nerve.Dares(hero, enemy, near)
        || near.Exists(unit => unit is Nexus && IsFriend(unit) && IsWithin(enemy, unit.Object.Position, Siege));

    /// <summary>Until the side goes together, heroes are safe under their towers unless they are nearly dead.</summary>
    bool IsSheltered(LivingEntity unit) => unit is HeroBase && !IsTogether && unit.GetHealthPercent() >= NearlyDead
        && all.Exists(other => other is Tower tower && IsEnemy(tower) && Reaches(tower, unit.Object.Position));

    /// <summary>The first place on the hero's way to a unit from which his attack reaches it.</summary>
    Vector3 PlaceToStrike(LivingEntity unit) =>
        Vector3.Lerp(unit.Object.Position, Here, MathF.Min(1, hero.GetCalculatedStats(StatsType.attackRange) / unit.DistanceTo(Here)));

    /// <summary>What a target is worth by its kind and its wounds; distance makes it less.</summary>
    float Worth(LivingEntity unit) => unit switch
    {
        Nexus => 8,
        MiniBoss => 5,
        Tower => 4,
        HeroBase => 7 - 4 * unit.GetHealthPercent(),
        _ => 2 - unit.GetHealthPercent() / 2,
    } / (3 + unit.DistanceTo(Here));

    /// <summary>Others take its shots. Nothing covers anybody at the enemy's fountain.</summary>
    bool IsBusy(Tower tower)
    {
        if (tick < SiegeFromTick || tower is FountainGuardian || tower.attackTarget == hero) return false;
        return (IsTogether && IsInGroup)
            || near.Exists(unit => unit is Minion or MiniBoss && IsFriend(unit) && IsWithin(unit, tower.Object.Position, tower.detectionDistance));
    }
}
