namespace Tidehold.Game.Simulation.Passives;

/// <summary>Whoever the hero damages is healed much less.</summary>
sealed class NightHoundPassive(int id, HeroBase hero) : CutOnDamagePassive(id, hero, HealingCut.By60);
