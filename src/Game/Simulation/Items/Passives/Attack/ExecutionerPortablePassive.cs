namespace Tidehold.Game.Simulation.Passives;

/// <summary>Whoever the hero attacks is hardly healed.</summary>
sealed class ExecutionerPortablePassive(int id, HeroBase hero) : CutOnAttackPassive(id, hero, HealingCut.By70);
