using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation.Passives;

/// <summary>Whoever damages the hero attacks much more slowly.</summary>
sealed class FrostAegisPassive(int id, HeroBase hero) : ChillPassive(id, hero, BuffID_FrostAegis_ReduceAttackSpeed, percent: 35);
