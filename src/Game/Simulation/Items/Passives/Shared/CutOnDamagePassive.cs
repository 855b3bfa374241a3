namespace Tidehold.Game.Simulation.Passives;

/// <summary>Cuts the healing of whomever the hero damages.</summary>
abstract class CutOnDamagePassive(int id, HeroBase hero, HealingCut cut) : ItemPassive(id, hero)
{
    protected override void Begin() => Listen(Hero.onDealDamageCallback, (target, _, _) => cut.ApplyTo(target));
}
