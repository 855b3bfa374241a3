using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation.Passives;

/// <summary>Whoever damages the hero attacks more slowly.</summary>
sealed class SteelChestPlatePassive(int id, HeroBase hero) : ChillPassive(id, hero, BuffID_SteelChestPlate_SlowDebuff, percent: 15);
