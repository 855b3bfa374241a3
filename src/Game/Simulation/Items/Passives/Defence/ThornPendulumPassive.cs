namespace Tidehold.Game.Simulation.Passives;

/// <summary>Returns a good part of every hit.</summary>
sealed class ThornPendulumPassive(int id, HeroBase hero) : ThornsPassive(id, hero, share: 0.15f, HealingCut.By50)
{
    protected override void ShowOn(LivingEntity attacker) => Player?.RpcThornPendulumVfx(attacker.Object);
}
