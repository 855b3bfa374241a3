/*
 * Covers the wait before a revival: Begin adds immortality and frost for the buff's own duration
 * and marks the owner as reviving, and End gives health back and clears the mark.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>Keeps its owner frozen and immortal, then revives it with some health.</summary>
public class ReviveBuff(int id, LivingEntity owner, int untilReviveDuration, float reviveHp)
    : DurationBuff(id, owner, untilReviveDuration, removeWhenDead: false)
{
    protected override void Begin()
    {
        owner.AddUniqueBuff(new ImmortalBuff(BuffID_Immortal, duration));
        owner.AddUniqueBuff(new FrostDebuff(BuffID_FrostDebuff, owner, duration));
        SetReviving(true);
    }

    protected override void End()
    {
        // Health is set to this number itself, not raised by it, and it is no percentage.
        owner.Health = reviveHp;
        SetReviving(false);
    }

    void SetReviving(bool value)
    {
        owner.isReviving = value;
        owner.SetBarsHidden(value);
    }
}
