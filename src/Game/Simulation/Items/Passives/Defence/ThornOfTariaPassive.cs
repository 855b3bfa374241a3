namespace Tidehold.Game.Simulation.Passives;

/// <summary>Returns a little of every hit.</summary>
sealed class ThornOfTariaPassive(int id, HeroBase hero) : ThornsPassive(id, hero, share: 0.05f, HealingCut.By30);
