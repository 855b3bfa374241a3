using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation.Passives;

/// <summary>Each attack sends extra arrows at the foes in reach that stand nearest to its target.</summary>
sealed class TidelanStrikerPassive(int id, HeroBase hero) : ItemPassive(id, hero)
{
    /// <summary>How many foes a volley covers. The attack's own target counts, and gets no arrow.</summary>
    const int Covered = 3;

    public static readonly Template Arrow = UnitTemplates.OfShot(
        tidelanStrikerArrowVfxPrefabPath, new ShotKind(Speed: 25, DelayDestroy: 0.2f) { Effect = tidelanStrikerArrowVfxPrefabPath });

    protected override void Begin()
    {
        Aura.OnBody(this, tidelanStrikerOrbVfxPrefabPath).IsOn = true;
        Listen(Hero.onBeginAttackCallback, OnAttack);
    }

    void OnAttack(List<LivingEntity> targets)
    {
        var isCritical = Hero.RollCritical();
        if (targets is not [var main, ..]) return;
        var nearest = FoesWithin(Stat(StatsType.attackRange), isAoe: false).OrderBy(foe => Vector3.DistanceSquared(foe.Object.Position, main.Object.Position));
        foreach (var foe in nearest.Take(Covered))
            if (foe != main) Hero.InstantiateAttackToTarget(_ => Hit(foe, isCritical), foe, Hero.Object.GetInChildren<TidelanStrikerOrbPos>()?.Object, Arrow);
    }

    void Hit(LivingEntity foe, bool isCritical)
    {
        if (isCritical) Hero.DealPhysical(foe, percent: 0, Stat(StatsType.physicalDamage) * Stat(StatsType.criticalMultiplier) / 200, DamageType.Normal_Physical_Damage);
        else Hero.DealPhysical(foe, percent: 60, flat: 0, DamageType.Normal_Physical_Damage);
    }
}
