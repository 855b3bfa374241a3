/*
 * Counts minutes with a stack timer and turns the count into permanent magical damage and health,
 * up to ten stacks.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation.Passives;

/// <summary>Grows in magical damage and health with each minute that it is held.</summary>
sealed class HopeOfTheVasmaniaPassive(int id, HeroBase hero) : ItemPassive(id, hero)
{
    TimerStackBuff stacks = null!;

    protected override void Begin()
    {
        stacks = AddCompanion(new TimerStackBuff(BuffID_HopeoftheVasmania_TimerStackBuff, Hero, maxStack: 10, minimumStackToActive: 1, timeToStack: 1200));
        Portrait.OpenStacks(stacks);
        Listen(stacks.onActiveCallback, OnStatsUp);
    }

    void OnStatsUp()
    {
        // These are totals for the present count, not increments: stack 3 sends 45 damage and 300
        // health, stack 10 sends 150 and 1000. The fixed ids matter, as each total has to take the
        // place of the last.
        AddCompanion(new MagicalDamageBuff(BuffID_HopeoftheVasmania_MagicalStatsBuff, Hero, 15 * stacks.stack, 0, Permanent));
        AddCompanion(new MaxHealthBuff(BuffID_HopeoftheVasmania_HealthStatsBuff, Hero, 100 * stacks.stack, 0, Permanent));
        Portrait.ShowStacks(stacks);
    }
}
