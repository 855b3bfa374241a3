/*
 * Adds a permanent 60 speed and lowers incoming damage just before the hero takes it.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation.Passives;

/// <summary>Fast, and every hit taken loses a tenth.</summary>
sealed class SilverPlatesPassive(int id, HeroBase hero) : ItemPassive(id, hero)
{
    protected override void Begin()
    {
        AddCompanion(MoveSpeedBuff.ByAmount(BuffID_SilverPlates_Speed, Hero, 60, Permanent));
        // The cut is written to the attacker's damageDeal, worked out from the damage argument:
        // 500 becomes 450.
        Listen(Hero.onCalBeforeGetDamageCallback, static (attacker, damage, _) => attacker.damageDeal = damage * 0.9f);
    }
}
