using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation.Passives;

/// <summary>The grades of reduced healing. Items of one grade share a debuff id, so they renew it and don't add up.</summary>
readonly record struct HealingCut(int Id, float Percent, int Ticks)
{
    public static readonly HealingCut
        By30 = new(BuffID_ReduceHealthRegenDebuff30, 30, Ticks: 20),
        By40 = new(BuffID_ReduceHealthRegenDebuff40, 40, Ticks: 20),
        By50 = new(BuffID_ReduceHealthRegenDebuff50, 50, Ticks: 20),
        By60 = new(BuffID_ReduceHealthRegenDebuff60, 60, Ticks: 20),
        By70 = new(BuffID_ReduceHealthRegenDebuff70, 70, Ticks: 40);

    public void ApplyTo(LivingEntity target) => target.AddUniqueBuff(new HealthRegenBuff(Id, target, -Percent, Ticks));
}

/// <summary>Cuts the healing of whomever the hero damages.</summary>
abstract class CutOnDamagePassive(int id, HeroBase hero, HealingCut cut) : ItemPassive(id, hero)
{
    protected override void Begin() => Listen(Hero.onDealDamageCallback, (target, _, _) => cut.ApplyTo(target));
}

/// <summary>Cuts the healing of whomever the hero's normal attacks hit.</summary>
abstract class CutOnAttackPassive(int id, HeroBase hero, HealingCut cut) : ItemPassive(id, hero)
{
    protected override void Begin() => Listen(Hero.onDealNormalDamageCallback, (targets, _) => targets.ForEach(cut.ApplyTo));
}
