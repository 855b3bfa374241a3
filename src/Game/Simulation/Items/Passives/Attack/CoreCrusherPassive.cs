using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation.Passives;

/// <summary>With a high critical chance, critical hits are stronger.</summary>
sealed class CoreCrusherPassive(int id, HeroBase hero) : ItemPassive(id, hero)
{
    bool isBuffed;

    protected override void Begin()
    {
        Listen(Hero.onStatsChangeCallback, OnStatsChange);
        OnStatsChange();
    }

    void OnStatsChange()
    {
        var isEarned = Stat(StatsType.criticalRate) >= 60;
        if (isBuffed == isEarned) return;
        // Set first: the buff itself changes the stats and calls this again.
        isBuffed = isEarned;
        if (isBuffed) AddCompanion(new CriticalDamageBuff(BuffID_CoreCrusher_CriticalMultiplierBuff, Hero, 50, Permanent));
        else Hero.RemoveBuff(BuffID_CoreCrusher_CriticalMultiplierBuff);
    }
}
