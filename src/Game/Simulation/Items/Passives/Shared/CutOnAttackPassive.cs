namespace Tidehold.Game.Simulation.Passives;

/// <summary>Cuts the healing of whomever the hero's normal attacks hit.</summary>
abstract class CutOnAttackPassive(int id, HeroBase hero, HealingCut cut) : ItemPassive(id, hero)
{
    protected override void Begin() => Listen(Hero.onDealNormalDamageCallback, (targets, _) => targets.ForEach(cut.ApplyTo));
}
