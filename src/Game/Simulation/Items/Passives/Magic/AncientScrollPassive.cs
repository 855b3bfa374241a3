using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation.Passives;

/// <summary>After a skill, the next attack is a magical strike.</summary>
sealed class AncientScrollPassive(int id, HeroBase hero) : MagicStrikePassive(id, hero, BuffID_AncientScroll_MagicalDamageUp, ancientScrollVfxPrefabPath);
