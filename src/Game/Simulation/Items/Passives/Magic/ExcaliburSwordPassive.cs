using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation.Passives;

/// <summary>After a skill, the next attack is a magical strike. A second skill renews the window.</summary>
sealed class ExcaliburSwordPassive(int id, HeroBase hero) : MagicStrikePassive(id, hero, BuffID_ExcaliburSword_MagicalDamageBuff, excaliburSwordVfxPrefabPath)
{
    protected override bool IsRenewable => true;
}
