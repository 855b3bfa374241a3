namespace Tidehold.Game.Simulation.Passives;

/// <summary>Whoever the hero damages is healed less.</summary>
sealed class SerpentCutlassPassive(int id, HeroBase hero) : CutOnDamagePassive(id, hero, HealingCut.By40);
